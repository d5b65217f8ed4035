import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/**
 * Keeps its node above the lower edge of the screen, by half the distance of two other nodes.
 * @waiting for a part of a screen that is placed by the distance of two others
 */
export class AlignMiddleComponent extends Component {
  topPoint!: Node;
  bottomPoint!: Node;
  /** Moves the node down by this distance. */
  verticalOffset = 0;

  override onEnable(): void {
    for (const point of [this.topPoint, this.bottomPoint])
      for (const event of ['size', 'position']) point.on(event, this.#align, this);
    this.#align();
  }

  override onDisable(): void {
    for (const point of [this.topPoint, this.bottomPoint]) point.off(undefined, this.#align, this);
  }

  #align(): void {
    const distance = Math.abs(this.topPoint.toWorld().y - this.bottomPoint.toWorld().y);
    const place = { x: 0, y: distance / 2 - this.verticalOffset };
    this.node.y = (this.node.parent?.toLocal(place) ?? place).y;
  }
}
