import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { countOf } from './countOf';
import { UserItemSpec } from './UserItemConfig';

/** Returns how much a player has of a resource. */
export const amountOf = (items: UserItemManager, name: string): number =>
  countOf(items, { spec: UserItemSpec.Resources, name });
