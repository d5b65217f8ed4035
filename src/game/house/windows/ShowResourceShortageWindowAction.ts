import type { Entity } from '#board/entities/Entity';
import type { Spot } from '#board/entities/Spot';
import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { ItemAmount } from '#framework/user-items/UserItemNames';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { toReward } from '#game/rewards/toReward';
import type { AdventureTask, PriceEntry } from '../tasks/AdventureTask';
import type { PayHandlers } from '../tasks/price';
import type { ShortageContent } from './shortageLayout';

type Needed = {
  readonly content: DrawnLayout<ShortageContent, 'text'>;
  readonly footer: FooterWindowLayoutComponent<'Click'>;
};

interface Outcomes {
  button: null;
}

export interface ShowResourceShortageWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  /** The task that the player cannot pay for. */
  readonly task?: Pick<AdventureTask, 'price'>;
  /** Other items that are missing. */
  readonly items?: readonly ItemAmount[];
  /** Items of the board with locks that the player cannot pay for. Only the first one counts. */
  readonly states?: readonly Pick<Spot, 'entity'>[];
  readonly payHandlers: PayHandlers;
}

function priceOfLock(entity?: Entity): readonly PriceEntry[] {
  const lock = entity?.getEnabledComponent('lock');
  const price = lock && entity?.getEnabledComponent('unlockByResource')?.getUnlockResource(lock.type);
  return price ? [{ ...toReward(price), amount: price.amount }] : [];
}

/** Shows what the player lacks, and where to get it. */
export class ShowResourceShortageWindowAction extends WindowAction<
  Needed,
  ShowResourceShortageWindowOptions
> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { task, items = [], states = [], payHandlers } = this.options;
    window.getLayout('content').setContent({
      price: [
        ...items.map(({ spec, name, amount }) => ({ type: spec, name, amount })),
        ...(task?.price ?? []),
        ...priceOfLock(states[0]?.entity),
      ],
      amountOf: (price) => payHandlers.get(price.type)?.getTotalAmount(price) ?? 0,
    });
  }
}
