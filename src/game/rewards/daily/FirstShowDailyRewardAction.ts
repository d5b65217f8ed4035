import { Action } from '#framework/actions/Action';
import type { ActionManager } from '#framework/actions/ActionManager';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { FIRST_DAILY_REWARD_LEVEL } from './dailyRewardModules';

type Modules = Pick<MetaModules, 'dailyReward' | 'longEntryReward' | 'userLevel'>;

/** Whether the player has just reached the level from which there are daily rewards, and would have to wait for one. */
export const awaitsFirstReward = ({ dailyReward, longEntryReward, userLevel }: Modules): boolean =>
  userLevel.getInfo().current.level === FIRST_DAILY_REWARD_LEVEL &&
  // The steps begin anew after the last of them.
  longEntryReward.getStepsAmount() + dailyReward.getRewardIndex() === 0 &&
  !dailyReward.hasReward();

/** Gives out the first daily reward at once. At any other level, or with a reward at hand, it does nothing. */
export class FirstShowDailyRewardAction extends Action {
  constructor(private readonly options: Modules & { readonly actionManager: ActionManager }) {
    super();
  }

  override async run(): Promise<void> {
    const { actionManager, dailyReward } = this.options;
    if (!awaitsFirstReward(this.options)) return;
    await dailyReward.replaceDateOfRewardClaim(new Date(0));
    await actionManager.run('ShowDailyRewardWindow');
  }
}
