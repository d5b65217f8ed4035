import type { Vec2 } from '../geometry';
import { NodeEvent } from './NodeEvent';
import type { Path } from './Touch';

/** A turn of the mouse wheel, or a scroll gesture on a touchpad. */
export class WheelTurn extends NodeEvent {
  /** Design units from the lower left of the screen. */
  readonly location: Vec2;
  /** Design units; to the left is positive. */
  readonly scrollX: number;
  /** Design units; up, away from the player, is positive. */
  readonly scrollY: number;
  /** `scrollY` in notches of a mouse wheel, whatever the size of the screen. */
  readonly notches: number;

  constructor(path: Path, location: Vec2, scroll: Vec2, notches: number) {
    super('wheel', path);
    this.location = location;
    this.scrollX = scroll.x;
    this.scrollY = scroll.y;
    this.notches = notches;
  }
}
