import { type Comparer, comparisons } from '#core/data/comparisons';
import { atTimeOfDay } from '#core/time/atTimeOfDay';
import { now } from '#core/time/now';
import { CountableUserItem } from '../user-items/CountableUserItem';
import type { UserItemManager } from '../user-items/UserItemManager';
import type { ItemRef } from '../user-items/UserItemNames';
import { OfferState } from './OfferState';

/** The part of `UserManager` that is needed for the current player's items. */
export interface ItemOwners {
  hasCurrentUser(): boolean;
  getCurrentUser(): { readonly items: UserItemManager };
}

interface Player {
  readonly userManager: ItemOwners;
}

export type ItemCount = ItemRef & {
  readonly comparer: Exclude<Comparer, '!='>;
  readonly value: number;
};

/** Compares how many of an item the player has. It never passes if the item cannot be counted. */
export class CompareItemCountOfferState extends OfferState {
  constructor(private readonly options: ItemCount & Player) {
    super();
  }

  override resolve(): boolean {
    const { userManager, comparer, value } = this.options;
    const item = findCounter(userManager, this.options);
    return item !== null && comparisons[comparer](item.amount, value);
  }
}

export type ItemReset = ItemRef & {
  /** The value after a reset. */
  readonly amount?: number;
  /** Milliseconds after its last change. */
  readonly cooldownTime?: number;
  /** Local time of day, such as "06:00:00". */
  readonly resetTime?: string;
};

/** Always passes. The check resets a counter of the player when it is time. */
export class ResetTimeOfferState extends OfferState {
  constructor(private readonly options: ItemReset & Player) {
    super();
  }

  override resolve(): boolean {
    this.resetIfDue();
    return true;
  }

  protected get counter(): CountableUserItem | null {
    return findCounter(this.options.userManager, this.options);
  }

  protected get items(): UserItemManager | null {
    const { userManager } = this.options;
    return userManager.hasCurrentUser() ? userManager.getCurrentUser().items : null;
  }

  /** Returns whether the counter has been reset. */
  protected resetIfDue(): boolean {
    const { spec, name, amount = 0, cooldownTime, resetTime } = this.options;
    const { counter } = this;
    if (!counter) return false;
    const changedAt = counter.updatedAt.getTime();
    const isDue =
      (!!cooldownTime && now() - changedAt > cooldownTime) ||
      (!!resetTime && now() > nextTimeOfDay(changedAt, resetTime));
    // A counter that already has this value remains due. It must not be saved and sent again at every check.
    if (isDue && counter.amount !== amount) this.items?.add({ spec, name, amount }, { overwrite: true });
    return isDue;
  }
}

export type UseLimit = ItemReset & { readonly limit: number };

/** Passes until the counter reaches a limit, and again after the counter has been reset. */
export class LimitPerTimeOfferState extends ResetTimeOfferState {
  readonly #limit: UseLimit & Player;

  constructor(options: UseLimit & Player) {
    super(options);
    this.#limit = options;
  }

  override resolve(): boolean {
    if (!this.items) return false;
    return (this.counter?.amount ?? 0) < this.#limit.limit || this.resetIfDue();
  }

  override update(): void {
    const { spec, name } = this.#limit;
    this.items?.add({ spec, name, amount: 1 });
  }
}

function findCounter(userManager: ItemOwners, { spec, name }: ItemRef): CountableUserItem | null {
  const item = userManager.hasCurrentUser() ? userManager.getCurrentUser().items.get(spec, name) : null;
  return item instanceof CountableUserItem ? item : null;
}

/** The first such time of day after a moment, in milliseconds. */
function nextTimeOfDay(moment: number, timeOfDay: string): number {
  const next = atTimeOfDay(moment, timeOfDay);
  // A day has 23 or 25 hours when the clocks are changed.
  if (moment > next.getTime()) next.setDate(next.getDate() + 1);
  return next.getTime();
}
