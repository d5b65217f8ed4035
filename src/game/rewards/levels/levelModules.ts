import type { MetaModules } from '#framework/meta-game/MetaModules';
import {
  RewardUserLevelMetaModule,
  type RewardUserLevelMetaModuleOptions,
} from './RewardUserLevelMetaModule';
import { UserLevelMetaModule } from './UserLevelMetaModule';

export type LevelMetaModules = Pick<MetaModules, 'rewardUserLevel' | 'userLevel'>;

/** The rewarding module comes first, so that it hears of level changes during the start. */
export const levelModules = (options: RewardUserLevelMetaModuleOptions): LevelMetaModules => ({
  rewardUserLevel: new RewardUserLevelMetaModule(options),
  userLevel: new UserLevelMetaModule(options),
});
