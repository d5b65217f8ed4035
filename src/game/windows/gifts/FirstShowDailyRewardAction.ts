import { Action } from '#framework/actions/Action';
import type { ActionManager } from '#framework/actions/ActionManager';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { UserManager } from '#framework/user/UserManager';
import { Actions } from '../../actions/Actions';
import { amountOf } from '../../merge/resources/amountOf';
import { FIRST_DAILY_REWARD_LEVEL } from '../../rewards/dailyRewardModules';

export interface FirstShowDailyRewardOptions extends Pick<MetaModules, 'dailyReward' | 'longEntryReward'> {
  readonly actionManager: ActionManager;
  readonly userManager: UserManager;
}

/** Whoever reaches the level from which there are daily rewards gets the first one at once. */
export class FirstShowDailyRewardAction extends Action {
  constructor(private readonly options: FirstShowDailyRewardOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { actionManager, userManager, dailyReward, longEntryReward } = this.options;
    const level = amountOf(userManager.getCurrentUser().items, 'level');
    if (level !== FIRST_DAILY_REWARD_LEVEL || longEntryReward.getStepsAmount() > 0) return;
    if (!dailyReward.hasReward()) await dailyReward.replaceDateOfRewardClaim(new Date(0));
    await actionManager.run(Actions.ShowDailyRewardWindow);
  }
}
