import { AbstractValueComponent } from '#board/entities/Component';

declare module '#board/entities/ComponentTypes' {
  interface ComponentTypes {
    boxWeb: BoxWebComponent;
  }
}

/** Which picture of a web a box shows. */
export class BoxWebComponent extends AbstractValueComponent<number> {
  static readonly KEY = 'boxWeb';
}
