import { TimeDuration } from '#core/time/TimeDuration';
import type { ModuleMenuGenerator } from '#framework/meta-game/MetaModule';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { IntervalRewardMetaModule } from '#framework/rewards/IntervalRewardMetaModule';
import { RewardEmitter } from '#framework/rewards/RewardEmitter';
import { RewardRandomByWeightFilter } from '#framework/rewards/RewardFilter';
import type { RewardPack } from '#framework/rewards/RewardPack';
import { StepsRewardMetaModule } from '#framework/rewards/StepsRewardMetaModule';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { hasLevel } from '#game/player/hasLevel';
import type { Reward, RewardAmount } from '#game/player/Reward';
import { DailyRewardConfig, LongEntryRewardConfig, LongEntryRewardStepsConfig } from './DailyRewardConfig';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    /** Gives one reward each day. */
    dailyReward: IntervalRewardMetaModule<Reward>;
    /** Extra rewards after a number of daily rewards. */
    longEntryReward: StepsRewardMetaModule<Reward>;
  }
}

export const FIRST_DAILY_REWARD_LEVEL = 4;

const emitterOf = (packs: readonly RewardPack<RewardAmount>[]) =>
  new RewardEmitter<Reward, RewardAmount>(packs, {
    itemFactory: { create: ({ spec, name, amount }: RewardAmount) => ({ type: spec, name, amount }) },
    groupFilters: [new RewardRandomByWeightFilter()],
  });

export function dailyRewardModules(
  items: UserItemManager,
  devConsoleMenuGenerator?: ModuleMenuGenerator,
): Pick<MetaModules, 'dailyReward' | 'longEntryReward'> {
  const availableCondition = { check: () => hasLevel(items, FIRST_DAILY_REWARD_LEVEL) };
  return {
    dailyReward: new IntervalRewardMetaModule({
      devConsoleMenuGenerator,
      availableCondition,
      rewardEmitter: emitterOf(DailyRewardConfig),
      delayTimeout: new TimeDuration('PT24H'),
      resetTimeout: new TimeDuration('PT48H'),
      cycleCount: DailyRewardConfig.length,
      resetTimeTo: '06:00:00',
    }),
    longEntryReward: new StepsRewardMetaModule({
      availableCondition,
      rewardEmitter: emitterOf(LongEntryRewardConfig),
      rewardSteps: LongEntryRewardStepsConfig,
    }),
  };
}
