import { Component } from '../nodes/Component';
import type { NodeEvent } from './NodeEvent';
import { TOUCH_TYPES } from './TouchEvent';

/** Stops all touches on its node: they reach neither the nodes drawn below it nor its ancestors. */
export class TouchBlocker extends Component {
  override onEnable(): void {
    for (const type of TOUCH_TYPES) this.node.on(type, stop, this);
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.off(type, stop, this);
  }
}

const stop = (event: NodeEvent) => event.stopPropagation();
