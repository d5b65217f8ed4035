import { AbstractValueComponent } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    level: LevelComponent;
    offset: OffsetComponent;
  }
}

/** The player's level at which a cloud disappears, for the label on the cloud. */
export class LevelComponent extends AbstractValueComponent<number> {
  static readonly KEY = 'level';
}

/** The position of that label on the cloud. */
export class OffsetComponent extends AbstractValueComponent<readonly [x: number, y: number]> {
  static readonly KEY = 'offset';
}
