import type { Registry } from '#core/collections/Registry';
import type { PriceEntry } from './AdventureTask';
import type { UserItemPayHandler } from './UserItemPayHandler';

export type PayHandlers = Pick<Registry<UserItemPayHandler>, 'get'>;

/** Adds up entries of the same item. Otherwise a price with two of them could be paid in part. */
export function sumOf(price: Iterable<PriceEntry>): PriceEntry[] {
  const sums = new Map<string, PriceEntry>();
  for (const entry of price) {
    const key = `${entry.type}/${entry.name}`;
    sums.set(key, { ...entry, amount: entry.amount + (sums.get(key)?.amount ?? 0) });
  }
  return [...sums.values()];
}

export const canPay = (price: Iterable<PriceEntry>, handlers: PayHandlers): boolean =>
  sumOf(price).every((entry) => handlers.get(entry.type)?.canCharge(entry) ?? false);

/** Takes the whole price or nothing, and returns whether it was paid. */
export function pay(price: Iterable<PriceEntry>, handlers: PayHandlers, payload?: object): boolean {
  const entries = sumOf(price);
  if (!canPay(entries, handlers)) return false;
  for (const entry of entries) handlers.get(entry.type)?.charge(entry, payload);
  return true;
}
