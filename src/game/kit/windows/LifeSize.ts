import { Widget } from '#engine/layout/Widget';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** The free space above and below a window, for example for its chimney. */
const MARGIN = 32;

/**
 * Enlarges a window to the size of the rest of the interface, as far as there is space. All windows are scaled down for
 * a low screen, so that the highest one fits. On a phone in landscape format, the buttons of lower windows would
 * otherwise be too small.
 */
export class LifeSize extends Component {
  /** The node that is enlarged. */
  body!: Node;
  /** Returns the height that the window needs on a screen of this height, in units of the window. */
  neededHeight = (_room: number): number => this.body.height;
  #screen: Node | null = null;

  override onEnable(): void {
    // When the screen is turned, the layer of the windows may only change its scale, which emits no event.
    this.#screen = this.node.parent?.parent ?? null;
    for (const node of [this.#screen, this.body]) node?.on('size', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    for (const node of [this.#screen, this.body]) node?.off('size', this.fit, this);
  }

  /**
   * Must be called if the height that the window needs has changed without a change of the body's or the screen's size.
   */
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
