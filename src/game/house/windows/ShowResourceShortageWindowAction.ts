import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { AdventureTask } from '../tasks/AdventureTask';
import type { PayHandlers } from '../tasks/price';
import type { ShortageContent } from './shortageLayout';

type Needed = {
  readonly content: DrawnLayout<ShortageContent>;
  readonly footer: FooterWindowLayoutComponent<'Click'>;
};

/** What follows from the window. */
interface Outcomes {
  button: null;
}

export interface ShowResourceShortageWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  /** The task that the player cannot pay for. */
  readonly task?: Pick<AdventureTask, 'price'>;
  readonly payHandlers: PayHandlers;
}

/** Tells the player what is missing, and where to get it. */
export class ShowResourceShortageWindowAction extends WindowAction<
  Needed,
  ShowResourceShortageWindowOptions
> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { task, payHandlers } = this.options;
    window.getLayout('content').setContent({
      price: task?.price ?? [],
      amountOf: (price) => payHandlers.get(price.type)?.getTotalAmount(price) ?? 0,
    });
  }
}
