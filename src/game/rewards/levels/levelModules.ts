import type { MetaModules } from '#framework/meta-game/MetaModules';
import {
  RewardUserLevelMetaModule,
  type RewardUserLevelMetaModuleOptions,
} from './RewardUserLevelMetaModule';
import { UserLevelMetaModule } from './UserLevelMetaModule';

export type LevelMetaModules = Pick<MetaModules, 'rewardUserLevel' | 'userLevel'>;

/** The module that gives the rewards comes first, so that it does not miss a change of the level during the start. */
export const levelModules = (options: RewardUserLevelMetaModuleOptions): LevelMetaModules => ({
  rewardUserLevel: new RewardUserLevelMetaModule(options),
  userLevel: new UserLevelMetaModule(options),
});
