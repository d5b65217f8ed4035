import type { IGetter } from '#core/getters/IGetter';
import type { ActionCondition } from '../conditions/ICondition';
import type { UserManager } from '../user/UserManager';

export interface NeedTutorialForHardLevelActionConditionOptions {
  readonly moduleResolvers: {
    readonly progress: IGetter<{ readonly value: number }>;
    readonly levels: IGetter<{ getLevel(key: number): { readonly hard?: boolean } | null }>;
  };
  readonly userManager: UserManager;
  /** The key of the setting that remembers that the tutorial was shown. */
  readonly tutorialKey: string;
}

/**
 * Holds once, at the first hard level that the player comes to.
 * @waiting for a tutorial for the first hard level
 */
export class NeedTutorialForHardLevelActionCondition implements ActionCondition {
  constructor(private readonly options: NeedTutorialForHardLevelActionConditionOptions) {}

  check(): boolean {
    const { moduleResolvers, userManager, tutorialKey } = this.options;
    const level = moduleResolvers.levels.get().getLevel(moduleResolvers.progress.get().value);
    const { settings } = userManager.getCurrentUser();
    if (!level?.hard || settings.get(tutorialKey)) return false;
    settings.set(tutorialKey, true);
    return true;
  }
}
