import type { RewardEntry } from '#board/tasks/Task';
import type { ItemAmount, ItemRef } from '#framework/user-items/UserItemNames';

/** Specs of the items that can be given as a reward; `rewardKinds` says how. */
export type RewardType = 'resources' | 'entities' | 'offers';

/** Something that the player is given: an amount of a resource, or items for the storage of the board. */
export interface Reward extends RewardEntry {
  readonly type: RewardType;
  /** Items of the highest priority come out of the storage first; 0 when absent. */
  readonly priority?: number;
}

/** The same in tables. An item that cannot be given does not compile there. */
export type RewardRef = Extract<ItemRef, { spec: RewardType }>;
export type RewardAmount = RewardRef & Pick<ItemAmount, 'amount'>;
