import { AbstractValueComponent } from '#board/entities/Component';

declare module '#board/entities/ComponentTypes' {
  interface ComponentTypes {
    boxWeb: BoxWebComponent;
  }
}

/** The number of the picture of a web that is drawn over a box. */
export class BoxWebComponent extends AbstractValueComponent<number> {
  static readonly KEY = 'boxWeb';
}
