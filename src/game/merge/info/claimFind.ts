import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { Reward } from '#game/player/Reward';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';
import { EntityState } from '../modules/EntityStateMetaModule';

const reward: Reward = { type: UserItemSpec.Resources, name: UserItemName.Crystal, amount: 1 };

/** Whether the player has had such an item on the board, and not yet claimed the reward for it. */
export const canClaimFind = (item: string, entityState: MetaModules['entityState']): boolean =>
  entityState.hasState(item, EntityState.Opened) && !entityState.hasState(item, EntityState.RewardedOpened);

/**
 * Gives the player the reward for a new item, and marks it as taken in the same step, so that it is given only once.
 */
export function claimFind(
  item: string,
  entityState: MetaModules['entityState'],
  rewardsHandler: Pick<RewardsHandler, 'take'>,
): void {
  if (!canClaimFind(item, entityState)) return;
  entityState.addState(item, EntityState.RewardedOpened);
  rewardsHandler.take([reward]);
}
