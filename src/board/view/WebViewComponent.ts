import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';

/** A web over an item, which is darker below it so that the threads show. */
export class WebViewComponent extends Component {
  color = 0xbebebe;
  /** The picture of the item. */
  sprite!: Node;
  #ownColor: number | null = null;

  /** With `isSpun`, the web grows out of its corners. */
  show(isSpun = false): void {
    const { node, sprite } = this;
    this.#ownColor ??= sprite.color;
    sprite.color = this.color;
    node.active = true;
    if (!isSpun) return;
    node.scale = 1.25;
    node.opacity = 0;
    node.run(to(0.3, { scale: 1, opacity: 255 }, easings.sineOut));
  }

  /** The item gets its own colours back. */
  hide(): void {
    this.node.active = false;
    if (this.#ownColor !== null) this.sprite.color = this.#ownColor;
  }
}
