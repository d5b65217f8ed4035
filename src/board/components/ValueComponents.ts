import { AbstractValueComponent } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    level: LevelComponent;
    offset: OffsetComponent;
  }
}

/** The player's level that lifts a cloud, as the cloud shows it. */
export class LevelComponent extends AbstractValueComponent<number> {
  static readonly KEY = 'level';
}

/** Where on the cloud the level stands. */
export class OffsetComponent extends AbstractValueComponent<readonly [x: number, y: number]> {
  static readonly KEY = 'offset';
}
