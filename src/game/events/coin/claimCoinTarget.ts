import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { Reward } from '#game/player/Reward';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';

/**
 * Gives the player the reward of the target that was reached first, and notes it in the same turn. Returns what it was:
 * nothing when all have been claimed.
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
  // Back to collecting, unless the last claim ends the event.
  if (rewards.length === 0 || !targets.isAllTaskCompleted()) moneyDash.getState('reward').changeState();
  targets.confirmClaimReward();
  return rewards;
}
