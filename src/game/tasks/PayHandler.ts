import { Registry } from '#core/collections/Registry';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemSpec } from '../configs/UserItemConfig';
import type { PriceEntry } from './AdventureTask';

declare module '#core/di/Services' {
  interface Services {
    /** Who takes the entries of a price, by their type. What nobody takes cannot be paid. */
    PayResources: Registry<PayHandler>;
  }
}

/** Takes what something costs from the player's items. */
export class PayHandler {
  constructor(private readonly items: Pick<UserItemManager, 'get' | 'create' | 'spend'>) {}

  /** What the player pays with; `null` when there is none. */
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

  /** Takes all of it or nothing, and tells which. The payload goes with the event, for analytics. */
  charge(entry: PriceEntry, payload?: object): boolean {
    if (!this.canCharge(entry)) return false;
    const { type, name, amount } = entry;
    this.items.spend([this.items.create({ spec: type, name, amount })], payload);
    return true;
  }
}

/** Items of the board are no money: a price that names one cannot be paid. */
export function createPayHandlers(items: ConstructorParameters<typeof PayHandler>[0]): Registry<PayHandler> {
  const handler = new PayHandler(items);
  return new Registry([
    [UserItemSpec.Resources, handler],
    [UserItemSpec.Meta, handler],
  ]);
}
