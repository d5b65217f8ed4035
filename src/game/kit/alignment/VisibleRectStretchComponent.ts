import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';

/**
 * Gives its node the size of the screen, wherever the node is.
 * @waiting for a node that follows the size of the screen
 */
export class VisibleRectStretchComponent extends Component {
  alignMode: 'on-target-resize' | 'once' = 'on-target-resize';
  /** The node whose new size shows that the screen was turned. The default is the parent. */
  target: Node | null = null;

  override onLoad(): void {
    if (this.alignMode === 'on-target-resize')
      (this.target ?? this.node.parent)?.on('size', this.#resize, this);
    this.#resize();
  }

  #resize(): void {
    const { width, height } = screen.visible;
    // A node with a scale of 0 is about to grow. It gets the size that is right at full scale.
    this.node.setSize(width / (this.node.scaleX || 1), height / (this.node.scaleY || 1));
  }
}
