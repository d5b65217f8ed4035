import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import { hears } from './NodeEvent';
import { TouchEvent } from './TouchEvent';

/** Leaves taps to its node and what stands below it, and gives drags to another node, as a map does with its marks. */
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
