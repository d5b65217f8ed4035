import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';

/** A web over an item, whose picture gets darker so that the threads are visible. */
export class WebViewComponent extends Component {
  color = 0xbebebe;
  /** The picture of the item. */
  sprite!: Node;
  #ownColor: number | null = null;

  /** With `isSpun`, the web appears with an animation. */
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

  /** Hides the web, and gives the item its own colour back. */
  hide(): void {
    this.node.active = false;
    if (this.#ownColor !== null) this.sprite.color = this.#ownColor;
  }
}
