import { Layout } from '#engine/layout/Layout';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/**
 * Updates the size of a row or column as soon as something is added. Without it, the size changes only before the next
 * drawing.
 * @waiting for a row whose size is asked for in the moment in which something is added to it
 */
export class LayoutPreResizeComponent extends Component {
  static override readonly requires = [Layout];

  override onLoad(): void {
    const layout = this.node.need(Layout);
    if (layout.resizeMode !== 'container') return;
    const resize = () => layout.updateLayout();
    const follow = (child: Node) => void child.on('size', resize, this);
    for (const child of this.node.children) follow(child);
    this.node.on(
      'child-added',
      (child: Node) => {
        follow(child);
        resize();
      },
      this,
    );
    resize();
  }
}
