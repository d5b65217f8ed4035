import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { amountOf } from '#game/player/amountOf';
import { UserItemName } from '#game/player/UserItemConfig';

const FIRST_LEVEL = 5;

/** Whether the player can buy board items for crystals. */
export const sellsGoods = (items: UserItemManager): boolean =>
  amountOf(items, UserItemName.Level) >= FIRST_LEVEL;
