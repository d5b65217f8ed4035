import type { Node } from '../nodes/Node';
import { NodeEvent } from './NodeEvent';
import { pathOf, type Touch } from './Touch';

export const TOUCH_TYPES = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const;
export type TouchType = (typeof TOUCH_TYPES)[number];

export class TouchEvent extends NodeEvent {
  declare readonly type: TouchType;
  readonly touch: Touch;
  /** All fingers on the same target, the oldest first. */
  readonly touches: readonly Touch[];

  constructor(type: TouchType, touch: Touch, touches: readonly Touch[]) {
    super(type, touch.path);
    this.touch = touch;
    this.touches = touches;
  }

  /** Gives the touch to another node. The old target gets a "touch-cancel", further events go to the new one only. */
  claim(node: Node): void {
    this.stopPropagation();
    new TouchEvent('touch-cancel', this.touch, this.touches).send();
    this.touch.path = pathOf(node);
    this.touch.isClaimed = true;
  }
}
