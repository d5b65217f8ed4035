import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { hasLevel } from './hasLevel';

const FIRST_LEVEL = 5;

/** Returns whether the player can buy board items for crystals. */
export const sellsGoods = (items: UserItemManager): boolean => hasLevel(items, FIRST_LEVEL);
