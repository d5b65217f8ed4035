import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItemId, UserItemManager } from '#framework/user-items/UserItemManager';

/** How many of an item a player has, of whatever kind; 0 of what cannot be counted. */
export function countOf(
  items: Pick<UserItemManager, 'get'> | null | undefined,
  { spec, name }: UserItemId,
): number {
  const item = items?.get(spec, name);
  return item instanceof CountableUserItem ? item.amount : 0;
}
