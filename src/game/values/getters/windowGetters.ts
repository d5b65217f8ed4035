import type { IGetter } from '#core/getters/IGetter';
import type { Node } from '#engine/nodes/Node';
import { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';

/** Returns the window in front. */
export class CurrentWindowGetter<Window> implements IGetter<Window | null> {
  constructor(private readonly windowManager: { getCurrentWindow(): Window | null }) {}

  get(): Window | null {
    return this.windowManager.getCurrentWindow();
  }
}

/** A window that may have buttons in a footer. */
interface WindowWithFooter {
  getLayout(
    slot: 'footer',
    type: typeof FooterWindowLayoutComponent,
  ): { getControl(key: string): { readonly node: Node } | null } | null;
}

/** Returns the first visible button in the footer of a window. */
export class ButtonCurrentWindowGetter implements IGetter<Node | null> {
  constructor(
    private readonly window: IGetter<WindowWithFooter | null>,
    private readonly keys: string | readonly string[],
  ) {}

  get(): Node | null {
    const footer = this.window.get()?.getLayout('footer', FooterWindowLayoutComponent);
    const nodes = [this.keys].flat().map((key) => footer?.getControl(key)?.node);
    return nodes.find((node) => node?.active) ?? null;
  }
}
