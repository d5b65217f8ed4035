import { Component } from '../nodes/Component';
import type { NodeEvent } from './NodeEvent';
import { TOUCH_TYPES } from './TouchEvent';

/** Takes the touches on its node's box: nothing below is touched, nothing above in the tree hears of them. */
export class TouchBlocker extends Component {
  override onEnable(): void {
    for (const type of TOUCH_TYPES) this.node.on(type, stop, this);
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.off(type, stop, this);
  }
}

const stop = (event: NodeEvent) => event.stopPropagation();
