import type { IGetter } from '#core/getters/IGetter';
import type { ItemOwners } from '#framework/offers/itemOfferStates';
import { UserItemSpec } from '#game/player/UserItemConfig';
import { EntityRewardHandler, type ItemStorage } from './EntityRewardHandler';
import { RewardsHandler } from './RewardsHandler';
import { UserItemRewardHandler } from './UserItemRewardHandler';

export interface RewardOwners {
  readonly userManager: ItemOwners;
  readonly entityPoolGetter: IGetter<ItemStorage>;
}

export function createRewardsHandler({ userManager, entityPoolGetter }: RewardOwners): RewardsHandler {
  const userItems = new UserItemRewardHandler(userManager);
  return new RewardsHandler({
    [UserItemSpec.Resources]: userItems,
    [UserItemSpec.Offers]: userItems,
    [UserItemSpec.Entities]: new EntityRewardHandler(entityPoolGetter),
  });
}
