import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';

/**
 * Makes its node as large as the screen, wherever it stands.
 * @waiting for a node that follows the size of the screen
 */
export class VisibleRectStretchComponent extends Component {
  alignMode: 'on-target-resize' | 'once' = 'on-target-resize';
  /** Whose new size tells that the screen has turned; the parent if not given. */
  target: Node | null = null;

  override onLoad(): void {
    if (this.alignMode === 'on-target-resize')
      (this.target ?? this.node.parent)?.on('size', this.#resize, this);
    this.#resize();
  }

  #resize(): void {
    const { width, height } = screen.visible;
    // A node that is about to grow from nothing has the right size when it has grown.
    this.node.setSize(width / (this.node.scaleX || 1), height / (this.node.scaleY || 1));
  }
}
