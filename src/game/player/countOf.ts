import type { UserItemId, UserItemManager } from '#framework/user-items/UserItemManager';
import { fieldOf } from './fieldOf';

/** Returns how many items of any kind a player has, or 0 for an item that cannot be counted. */
export const countOf = (
  items: Pick<UserItemManager, 'get'> | null | undefined,
  { spec, name }: UserItemId,
): number => fieldOf(items, { spec, name, attribute: 'amount', emptyValue: 0 });
