import { Random } from '#core/random/Random';
import type { ICondition } from '../conditions/ICondition';
import { BaseMetaModule, type BaseMetaModuleOptions } from '../meta-game/BaseMetaModule';
import type { UserItem } from '../user-items/UserItem';
import type { RewardEmitter, Rewards } from './RewardEmitter';

export interface RewardMetaModuleOptions<Item> extends BaseMetaModuleOptions {
  readonly rewardEmitter: Pick<RewardEmitter<Item>, 'getRewards'>;
  /** Without it, rewards are available from the start. */
  readonly availableCondition?: ICondition;
}

const newSeed = (): string => new Random().uid();

/**
 * Knows when the player can get a reward, and which. The caller gives it to the player. This base class never
 * has any.
 */
export class RewardMetaModule<Item = UserItem> extends BaseMetaModule {
  readonly #rewardEmitter: Pick<RewardEmitter<Item>, 'getRewards'>;
  readonly #availableCondition: ICondition | undefined;
  /** Chooses the random rewards. It is saved, so that players get what they have been shown some days before. */
  protected seed = newSeed();

  constructor({ rewardEmitter, availableCondition, ...options }: RewardMetaModuleOptions<Item>) {
    super(options);
    this.#rewardEmitter = rewardEmitter;
    this.#availableCondition = availableCondition;
  }

  /** Random rewards stay the same until the player has got all of them. */
  getRewards(): Rewards<Item> {
    return this.#rewardEmitter.getRewards(this.seed);
  }

  /** The index of the next pack. */
  getRewardIndex(): number | null {
    return null;
  }

  hasReward(): boolean {
    return (this.#availableCondition?.check() ?? true) && this.isDue();
  }

  /** Whether it is time for the next reward, also for players to whom none is available yet. */
  isDue(): boolean {
    return false;
  }

  /** Called when the player has got the reward. */
  resetReward(): void {}

  /** Keeps and saves the present seed if none was stored yet. */
  protected restoreSeed(stored?: string): void {
    if (stored) this.seed = stored;
    else this.emitChange();
  }

  /** Called when the player has got all rewards. */
  protected renewSeed(): void {
    this.seed = newSeed();
  }
}
