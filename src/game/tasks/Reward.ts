import type { RewardEntry } from '#board/tasks/Task';

/** Something that the house gives: an amount of a resource, or items for the storage of the board. */
export interface Reward extends RewardEntry {
  /** Items of the highest priority come out of the storage first; 0 when absent. */
  readonly priority?: number;
}

export interface RewardTaker {
  /**
   * The player has all of it when this returns. Whoever gives a reward also notes that it has been earned, and both
   * must be stored as of one moment.
   */
  take(rewards: readonly Reward[]): void;
}
