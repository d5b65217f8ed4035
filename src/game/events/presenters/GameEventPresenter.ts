import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { Presenter } from '#framework/presenters/Presenter';
import type { SavedUserItem } from '#framework/user-items/UserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    GameEvents: GameEventPresenter;
  }
}

/** The event that the tasks of the coin event count. */
const CHARGE_COINS = 'CHARGE_COINS';
/** The sources of coins that count for the event: completed orders, and coins that lay on the board. */
const fromBoard = ['merge_task', 'merge_field'];

interface Charge {
  readonly items: readonly SavedUserItem[];
  readonly sourced?: string;
}

export interface GameEventPresenterOptions {
  readonly items: UserItemManager;
  readonly coinEvent: MetaModules['moneyDash'];
}

/** Counts the coins from the board during the coin event, also while the reward for a target waits to be shown. */
export class GameEventPresenter implements Presenter {
  constructor(private readonly options: GameEventPresenterOptions) {}

  async init(): Promise<void> {
    this.options.items.on(UserItemManager.EVENT_CHARGE, this.#count, this);
  }

  release(): void {
    this.options.items.remove(null, null, this);
  }

  #count({ items, sourced = '' }: Charge): void {
    const { coinEvent } = this.options;
    const state = coinEvent.getCurrentStateKey();
    if (!fromBoard.includes(sourced) || (state !== 'active' && state !== 'reward')) return;
    for (const { spec, name, amount = 0 } of items)
      if (spec === UserItemSpec.Resources && name === UserItemName.Coin)
        coinEvent.getState('active').emitMetaTaskEvent(CHARGE_COINS, amount);
  }
}
