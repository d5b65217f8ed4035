import type { RewardEntry } from '#board/tasks/Task';
import type { ItemAmount, ItemRef } from '#framework/user-items/UserItemNames';

/** The specs of items that can be rewards. `rewardKinds` defines how the player gets them. */
export type RewardType = 'resources' | 'entities' | 'offers';

/** A reward: an amount of a resource, or items for the storage of the board. */
export interface Reward extends RewardEntry {
  readonly type: RewardType;
  /** Items with the highest priority leave the storage first. The default is 0. */
  readonly priority?: number;
}

/** The reference to a reward in tables. Items that cannot be given as a reward are a compile error there. */
export type RewardRef = Extract<ItemRef, { spec: RewardType }>;
export type RewardAmount = RewardRef & Pick<ItemAmount, 'amount'>;
