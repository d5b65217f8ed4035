import { Layout } from '#engine/layout/Layout';
import { SizeLimitComponent, type SizeProperty } from './SizeLimitComponent';

/** Stops its node's layout, which would make the node larger again, while one side is at its upper limit. */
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
