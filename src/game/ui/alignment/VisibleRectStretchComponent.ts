import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';

/** Makes its node as large as the screen, wherever it stands. */
export class VisibleRectStretchComponent extends Component {
  /** Whose new size tells that the screen has turned; the parent if not given. */
  target: Node | null = null;

  override onLoad(): void {
    (this.target ?? this.node.parent)?.on('size', this.#resize, this);
    this.#resize();
  }

  #resize(): void {
    const { width, height } = screen.visible;
    this.node.setSize(width / this.node.scaleX, height / this.node.scaleY);
  }
}
