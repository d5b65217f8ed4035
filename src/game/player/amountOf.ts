import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemSpec } from './UserItemConfig';

/** How much a player has of a resource. */
export function amountOf(items: UserItemManager, name: string): number {
  const item = items.get(UserItemSpec.Resources, name);
  return item instanceof CountableUserItem ? item.amount : 0;
}
