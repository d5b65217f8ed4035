import type { ServiceTable } from '#core/di/DI';
import { one } from '#core/di/plain';
import { MetaModuleGetter } from '#framework/meta-game/MetaModuleGetter';
import { createRewardsHandler } from '../rewards/createRewardsHandler';

export const rewardServices = {
  RewardsHandler: one(({ MetaGameManager, UserManager }) =>
    createRewardsHandler({
      userManager: UserManager,
      entityPoolGetter: new MetaModuleGetter(MetaGameManager, 'entityPool'),
    }),
  ),
} satisfies ServiceTable;
