import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { Rewards } from '#framework/rewards/RewardEmitter';
import type { Reward } from '#game/player/Reward';
import type { RewardsHandler } from '../RewardsHandler';

export interface DailyRewardsOptions extends Pick<MetaModules, 'dailyReward' | 'longEntryReward'> {
  readonly rewardsHandler: RewardsHandler;
}

export interface DailyClaim {
  readonly day: readonly Reward[];
  /** The extra rewards. On most days, there are none. */
  readonly longEntry: readonly Reward[];
}

/** The daily rewards that a window shows. It keeps them also after the last day, when others are chosen. */
export class DailyRewards {
  readonly days: readonly (readonly Reward[])[];
  readonly longEntries: readonly (readonly Reward[])[];
  readonly #options: DailyRewardsOptions;

  constructor(options: DailyRewardsOptions) {
    this.#options = options;
    this.days = listOf(options.dailyReward.getRewards());
    this.longEntries = listOf(options.longEntryReward.getRewards());
  }

  /**
   * Gives the player the reward of this day, and an extra reward if one is due with it. Testers get both at any level.
   * Returns `null` if the player has them already.
   */
  claim(): DailyClaim | null {
    const { dailyReward, longEntryReward, rewardsHandler } = this.#options;
    if (!dailyReward.isDue()) return null;
    const day = this.days[dailyReward.getRewardIndex()] ?? [];
    rewardsHandler.take(day);
    dailyReward.resetReward();
    longEntryReward.incrementStepsAmount();
    if (!longEntryReward.isDue()) return { day, longEntry: [] };
    const longEntry = this.longEntries[longEntryReward.getRewardIndex()] ?? [];
    rewardsHandler.take(longEntry);
    longEntryReward.resetReward();
    return { day, longEntry };
  }
}

const listOf = (rewards: Rewards<Reward>): Reward[][] =>
  Object.values(rewards).map((groups) => groups.flat());
