import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { amountOf } from './amountOf';
import { UserItemName } from './UserItemConfig';

/** Returns whether the player has reached a level. */
export const hasLevel = (items: UserItemManager, level: number): boolean =>
  amountOf(items, UserItemName.Level) >= level;
