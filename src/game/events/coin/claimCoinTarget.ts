import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { Reward } from '#game/player/Reward';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';

/**
 * Gives the player the reward for the first target that is reached but not claimed, and marks it as claimed. There is
 * no `await` in between, so both are saved together. Returns the reward, or nothing if all are claimed.
 */
export function claimCoinTarget(
  moneyDash: MetaModules['moneyDash'],
  rewardsHandler: RewardsHandler,
): Reward[] {
  if (moneyDash.getCurrentStateKey() !== 'reward') return [];
  const targets = moneyDash.getState('active');
  const rewards = (targets.getUnclaimedReward() ?? []).map(({ spec, name }) => ({
    type: spec,
    name,
    amount: 1,
  }));
  rewardsHandler.take(rewards);
  // The event continues to count coins, unless this was the last target.
  if (rewards.length === 0 || !targets.isAllTaskCompleted()) moneyDash.getState('reward').changeState();
  targets.confirmClaimReward();
  return rewards;
}
