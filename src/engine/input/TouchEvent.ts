import type { Node } from '../nodes/Node';
import { NodeEvent } from './NodeEvent';
import { pathOf, type Touch } from './Touch';

export const TOUCH_TYPES = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const;
export type TouchType = (typeof TOUCH_TYPES)[number];

export class TouchEvent extends NodeEvent {
  declare readonly type: TouchType;
  readonly touch: Touch;
  /** The fingers on the target, in the order of their coming; each keeps the `delta` of its own last event. */
  readonly touches: readonly Touch[];

  constructor(type: TouchType, touch: Touch, touches: readonly Touch[]) {
    super(type, touch.path);
    this.touch = touch;
    this.touches = touches;
  }

  /** Takes the touch from its target, which hears a "touch-cancel"; the rest of it belongs to the node alone. */
  claim(node: Node): void {
    this.stopPropagation();
    new TouchEvent('touch-cancel', this.touch, this.touches).send();
    this.touch.path = pathOf(node);
    this.touch.isClaimed = true;
  }
}
