import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import { hears } from './NodeEvent';
import { TouchEvent } from './TouchEvent';

/** Passes drags that begin on its node on to another one, such as the map below a mark. Taps stay with the node. */
export class DragRelay extends Component {
  to: Node | null = null;

  override onEnable(): void {
    this.node.on('touch-move', this.#pass, this, true);
  }

  override onDisable(): void {
    this.node.off('touch-move', this.#pass, this);
  }

  #pass(event: TouchEvent): void {
    const { touch } = event;
    if (touch.isClaimed || !touch.isDrag() || !this.to || !hears(this.to)) return;
    event.claim(this.to);
    new TouchEvent('touch-start', touch, [touch]).send(false);
  }
}
