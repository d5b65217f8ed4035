import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { WindowLayoutComponent } from './WindowLayoutComponent';

/** Content in rows. Empty rows are hidden. */
export class RowContentWindowLayoutComponent<
  Options extends object = object,
> extends WindowLayoutComponent<Options> {
  rows: readonly Node[] = [];
  /** Whether a row grows with what is put into it. */
  fitWidth = false;
  fitHeight = true;
  /** The layout of the rows; the one on the component's node if not given. */
  contentLayout: Layout | null = null;

  /** Does nothing if the row does not exist. */
  protected pushToRow(node: Node, row = 0): void {
    const target = this.rows[row];
    if (!target) return;
    target.addChild(node);
    if (this.fitHeight) target.height = Math.max(target.height, node.height);
    if (this.fitWidth) target.width = Math.max(target.width, node.width);
    this.updateLayout();
  }

  protected clearRow(row = 0): void {
    const target = this.rows[row];
    if (!target) return;
    target.destroyChildren();
    if (this.fitWidth) target.width = 0;
    if (this.fitHeight) target.height = 0;
  }

  /** Shows the rows in which something is to be seen. */
  protected updateRows(): void {
    for (const row of this.rows) row.active = row.children.some(({ active }) => active);
    this.updateLayout();
    this.window.updateTemplate();
  }

  protected updateLayout(): void {
    (this.contentLayout ?? this.node.getComponent(Layout))?.updateLayout();
  }
}
