import type { UserItemId, UserItemManager } from '#framework/user-items/UserItemManager';
import { fieldOf } from './fieldOf';

/** How many of an item a player has, of whatever kind; 0 of what cannot be counted. */
export const countOf = (
  items: Pick<UserItemManager, 'get'> | null | undefined,
  { spec, name }: UserItemId,
): number => fieldOf(items, { spec, name, attribute: 'amount', emptyValue: 0 });
