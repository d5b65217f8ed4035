import { Registry } from '#core/collections/Registry';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemSpec } from '#game/player/UserItemConfig';
import type { PriceEntry } from './AdventureTask';

declare module '#core/di/Services' {
  interface Services {
    /** The handlers by type of price entry. Entries of other types cannot be paid. */
    PayResources: Registry<UserItemPayHandler>;
  }
}

/** Removes the price from the player's items. */
export class UserItemPayHandler {
  constructor(private readonly items: Pick<UserItemManager, 'get' | 'create' | 'spend'>) {}

  /** Returns the item that the player pays with, or `null`. */
  getUserItem({ type, name }: Omit<PriceEntry, 'amount'>): CountableUserItem | null {
    const item = this.items.get(type, name);
    return item instanceof CountableUserItem ? item : null;
  }

  getTotalAmount(entry: PriceEntry): number {
    return this.getUserItem(entry)?.amount ?? 0;
  }

  canCharge(entry: PriceEntry): boolean {
    return this.getUserItem(entry) !== null && this.getTotalAmount(entry) >= entry.amount;
  }

  /**
   * Takes the whole price or nothing, and returns whether it was paid. The payload is passed on with the event, for
   * analytics.
   */
  charge(entry: PriceEntry, payload?: object): boolean {
    if (!this.canCharge(entry)) return false;
    const { type, name, amount } = entry;
    this.items.spend([this.items.create({ spec: type, name, amount })], payload);
    return true;
  }
}

/** Board items have no handler, so a price cannot contain them. */
export function createPayHandlers(
  items: ConstructorParameters<typeof UserItemPayHandler>[0],
): Registry<UserItemPayHandler> {
  const handler = new UserItemPayHandler(items);
  return new Registry([
    [UserItemSpec.Resources, handler],
    [UserItemSpec.Meta, handler],
  ]);
}
