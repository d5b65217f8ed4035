import type { TaskRewardAdapter } from '#board/systems/task-system/TaskSystem';
import type { RewardEntry } from '#board/tasks/Task';
import type { UserItemManager } from '#framework/user-items/UserItemManager';

export interface UserItemTaskRewardAdapterOptions {
  userItemManager: UserItemManager;
  /** The `spec` of the player's items that are given as a reward. */
  spec: string;
  /** Tells analytics where the items come from. */
  payload: object;
}

export class UserItemTaskRewardAdapter implements TaskRewardAdapter {
  readonly #userItems: UserItemManager;
  readonly #spec: string;
  readonly #payload: object;

  constructor({ userItemManager, spec, payload }: UserItemTaskRewardAdapterOptions) {
    this.#userItems = userItemManager;
    this.#spec = spec;
    this.#payload = payload;
  }

  /** Only logs an unknown reward. The player has already handed the items in, and must get the other rewards. */
  applyReward({ name, amount }: RewardEntry): void {
    try {
      const item = this.#userItems.create({ spec: this.#spec, name, ...(amount && { amount }) });
      this.#userItems.charge([item], this.#payload);
    } catch (error) {
      console.error(`Reward not paid: ${name}`, error);
    }
  }
}
