import { BaseMetaModule, type BaseMetaModuleOptions } from '../meta-game/BaseMetaModule';
import type { UserItem } from '../user-items/UserItem';
import type { RewardEmitter, Rewards } from './RewardEmitter';

export interface RewardMetaModuleOptions<Item> extends BaseMetaModuleOptions {
  readonly rewardEmitter: Pick<RewardEmitter<Item>, 'getRewards'>;
}

/**
 * Knows when the player can get a reward, and which. The caller gives it to the player. This base class never
 * has any.
 */
export class RewardMetaModule<Item = UserItem> extends BaseMetaModule {
  readonly #rewardEmitter: Pick<RewardEmitter<Item>, 'getRewards'>;

  constructor({ rewardEmitter, ...options }: RewardMetaModuleOptions<Item>) {
    super(options);
    this.#rewardEmitter = rewardEmitter;
  }

  /** Random rewards are chosen anew at each call. */
  getRewards(): Rewards<Item> {
    return this.#rewardEmitter.getRewards();
  }

  /** The index of the next pack. */
  getRewardIndex(): number | null {
    return null;
  }

  hasReward(): boolean {
    return false;
  }

  /** Called when the player has got the reward. */
  resetReward(): void {}
}
