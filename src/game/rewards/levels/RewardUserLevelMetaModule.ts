import { MetaModule } from '#framework/meta-game/MetaModule';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { amountOf } from '#game/player/amountOf';
import type { RewardsHandler } from '../RewardsHandler';
import type { UserLevels } from './UserLevelConfig';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    rewardUserLevel: RewardUserLevelMetaModule;
  }
}

export interface RewardUserLevelMetaModuleOptions {
  readonly userItemManager: UserItemManager;
  readonly getLevels: () => UserLevels;
  readonly rewardsHandler: RewardsHandler;
}

/** Gives the rewards of a level when the player reaches it. Skipped levels give no rewards. */
export class RewardUserLevelMetaModule extends MetaModule {
  readonly #options: RewardUserLevelMetaModuleOptions;

  constructor(options: RewardUserLevelMetaModuleOptions) {
    super();
    this.#options = options;
  }

  override async init(): Promise<void> {
    this.#options.userItemManager.on(`${UserItemManager.EVENT_CHANGE}:resources:level`, this.#reward, this);
  }

  override async release(): Promise<void> {
    this.#options.userItemManager.remove(null, null, this);
  }

  #reward(): void {
    const { userItemManager, getLevels, rewardsHandler } = this.#options;
    const passed = getLevels()[amountOf(userItemManager, 'level') - 1];
    if (passed) rewardsHandler.take(passed.rewards, 'new_level');
  }
}
