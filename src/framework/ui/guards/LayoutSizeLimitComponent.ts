import { Layout } from '#engine/layout/Layout';
import { SizeLimitComponent, type SizeProperty } from './SizeLimitComponent';

/**
 * Disables its node's layout while one side is at its upper limit, since the layout would enlarge the node
 * again.
 * @waiting for a list that grows up to a limit
 */
export class LayoutSizeLimitComponent extends SizeLimitComponent {
  static override readonly requires = [Layout];

  targetProperty: SizeProperty = 'height';

  protected override handleMaxSize(property: SizeProperty): void {
    if (property === this.targetProperty) this.node.need(Layout).enabled = false;
  }

  protected override handleNormalSize(property: SizeProperty): void {
    if (property === this.targetProperty) this.node.need(Layout).enabled = true;
  }
}
