import { rewardKinds, type RewardOwners } from './rewardKinds';
import { RewardsHandler } from './RewardsHandler';

export const createRewardsHandler = (owners: RewardOwners): RewardsHandler =>
  new RewardsHandler(
    Object.fromEntries(
      Object.entries(rewardKinds).map(([type, { createHandler }]) => [type, createHandler(owners)]),
    ),
  );
