import { Widget } from '#engine/layout/Widget';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** Left free above and below a window; a chimney stands out there. */
const MARGIN = 32;

/**
 * Makes a window as large as the rest of the screen, as far as there is room. On low screens all windows are drawn
 * smaller, so that the highest fits: on a phone that lies on its side, the buttons of the others would be too small.
 */
export class LifeSize extends Component {
  /** What is made larger. */
  body!: Node;
  /** In units of the window, for a screen of this height. One that fits any height needs none. */
  neededHeight = (_room: number): number => this.body.height;
  #screen: Node | null = null;

  override onEnable(): void {
    // When the screen is turned, the layer of the windows may change its scale alone, of which it does not tell.
    this.#screen = this.node.parent?.parent ?? null;
    for (const node of [this.#screen, this.body]) node?.on('size', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    for (const node of [this.#screen, this.body]) node?.off('size', this.fit, this);
  }

  /** Also called when other things change than the sizes of body and screen. */
  fit(): void {
    const { body } = this;
    const layer = this.node.parent;
    if (!layer) return;
    const room = layer.height - 2 * MARGIN;
    const scale = Math.max(1, Math.min(1 / layer.scale, room / Math.max(1, this.neededHeight(room))));
    if (scale === body.scale) return;
    body.scale = scale;
    body.getComponent(Widget)?.updateAlignment();
  }
}
