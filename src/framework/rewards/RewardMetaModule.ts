import { BaseMetaModule, type BaseMetaModuleOptions } from '../meta-game/BaseMetaModule';
import type { UserItem } from '../user-items/UserItem';
import type { RewardEmitter, Rewards } from './RewardEmitter';

export interface RewardMetaModuleOptions<Item> extends BaseMetaModuleOptions {
  readonly rewardEmitter: RewardEmitter<Item>;
}

/** Knows when the player gets a reward, and which; whoever shows it hands it out. This one never has any. */
export class RewardMetaModule<Item = UserItem> extends BaseMetaModule {
  readonly #rewardEmitter: RewardEmitter<Item>;

  constructor({ rewardEmitter, ...options }: RewardMetaModuleOptions<Item>) {
    super(options);
    this.#rewardEmitter = rewardEmitter;
  }

  /** Chosen anew at each call. */
  getRewards(): Rewards<Item> {
    return this.#rewardEmitter.getRewards();
  }

  /** Of the pack that comes next. */
  getRewardIndex(): number | null {
    return null;
  }

  hasReward(): boolean {
    return false;
  }

  /** The player has got the reward. */
  resetReward(): void {}
}
