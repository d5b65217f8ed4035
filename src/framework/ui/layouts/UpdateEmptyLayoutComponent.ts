import { Layout } from '#engine/layout/Layout';
import { Component } from '#engine/nodes/Component';

/**
 * Sets the size of an empty row or column to 0, which a layout does not do by itself.
 * @waiting for a list that may be empty
 */
export class UpdateEmptyLayoutComponent extends Component {
  override onLoad(): void {
    this.#collapse();
    this.node.on('child-removed', this.#collapse, this);
  }

  #collapse(): void {
    const type = this.node.getComponent(Layout)?.type;
    if (this.node.children.some(({ activeInHierarchy }) => activeInHierarchy)) return;
    if (type === 'horizontal') this.node.width = 0;
    if (type === 'vertical') this.node.height = 0;
  }
}
