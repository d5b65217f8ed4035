import type { TaskRewardAdapter } from '#board/systems/task-system/TaskSystem';
import type { RewardEntry } from '#board/tasks/Task';
import type { UserItemManager } from '#framework/user-items/UserItemManager';

export interface UserItemTaskRewardAdapterOptions {
  userItemManager: UserItemManager;
  /** Of the items that are paid. */
  spec: string;
  /** Goes with the charge, and tells analytics where the items come from. */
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

  /** Logs a reward that the game does not know: the player has handed the items in, and must get the others. */
  applyReward({ name, amount }: RewardEntry): void {
    try {
      const item = this.#userItems.create({ spec: this.#spec, name, ...(amount && { amount }) });
      this.#userItems.charge([item], this.#payload);
    } catch (error) {
      console.error(`Reward not paid: ${name}`, error);
    }
  }
}
