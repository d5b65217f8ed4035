import type { TaskRewardAdapter } from '#board/systems/task-system/TaskSystem';
import type { RewardEntry } from '#board/tasks/Task';

/** What the adapter needs of the manager of the player's items. */
interface UserItems {
  create(data: { spec: string; name: string; amount?: number }): object | null;
  charge(items: readonly object[], payload: object): unknown;
}

export interface UserItemTaskRewardAdapterOptions {
  userItemManager: UserItems;
  /** The kind of items that are paid. */
  spec: string;
  /** Tells where the items come from. */
  payload: object;
}

export class UserItemTaskRewardAdapter implements TaskRewardAdapter {
  readonly #userItems: UserItems;
  readonly #spec: string;
  readonly #payload: object;

  constructor({ userItemManager, spec, payload }: UserItemTaskRewardAdapterOptions) {
    this.#userItems = userItemManager;
    this.#spec = spec;
    this.#payload = payload;
  }

  applyReward({ name, amount }: RewardEntry): void {
    const item = this.#userItems.create({ spec: this.#spec, name, ...(amount && { amount }) });
    if (item) this.#userItems.charge([item], this.#payload);
  }
}
