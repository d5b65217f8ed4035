import type { RewardEntry } from '#board/tasks/Task';

/** Something that the player is given: an amount of a resource, or items for the storage of the board. */
export interface Reward extends RewardEntry {
  /** Items of the highest priority come out of the storage first; 0 when absent. */
  readonly priority?: number;
}
