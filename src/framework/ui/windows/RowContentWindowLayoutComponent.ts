import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { WindowLayoutComponent } from './WindowLayoutComponent';

/**
 * Content in rows, which grow when something is added.
 * @waiting for a window whose rows get more or fewer cards while it is open
 */
export class RowContentWindowLayoutComponent<
  Options extends object = object,
> extends WindowLayoutComponent<Options> {
  /** Calls for a row that does not exist are ignored. */
  rows: readonly Node[] = [];
  fitWidth = false;
  fitHeight = true;
  /** Arranges the rows; the layout on the component's node if not given. */
  contentLayout: Layout | null = null;

  protected pushToRow(node: Node, index = 0): void {
    const row = this.rows[index];
    if (!row) return;
    row.addChild(node);
    if (this.fitWidth) row.width = Math.max(row.width, node.width);
    if (this.fitHeight) row.height = Math.max(row.height, node.height);
    this.updateLayout();
  }

  protected clearRow(index = 0): void {
    const row = this.rows[index];
    if (!row) return;
    row.destroyChildren();
    if (this.fitWidth) row.width = 0;
    if (this.fitHeight) row.height = 0;
  }

  /** Hides rows without visible content, and updates the size of the window. */
  protected updateRows(): void {
    for (const row of this.rows) row.active = row.children.some(({ active }) => active);
    this.updateLayout();
    this.window.updateTemplate();
  }

  protected updateLayout(): void {
    (this.contentLayout ?? this.node.getComponent(Layout))?.updateLayout();
  }
}
