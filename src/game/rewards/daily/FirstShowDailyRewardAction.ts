import { Action } from '#framework/actions/Action';
import type { ActionManager } from '#framework/actions/ActionManager';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { FIRST_DAILY_REWARD_LEVEL } from './dailyRewardModules';

type Modules = Pick<MetaModules, 'dailyReward' | 'longEntryReward' | 'userLevel'>;

/**
 * Whether the player has just reached the level at which daily rewards begin, and would have to wait for the first one.
 */
export const awaitsFirstReward = ({ dailyReward, longEntryReward, userLevel }: Modules): boolean =>
  userLevel.getInfo().current.level === FIRST_DAILY_REWARD_LEVEL &&
  // The number of steps is 0 again after the last extra reward, so it does not suffice.
  longEntryReward.getStepsAmount() + dailyReward.getRewardIndex() === 0 &&
  !dailyReward.hasReward();

/**
 * Makes the first daily reward available at once. It does nothing at any other level, or if a reward is available
 * already.
 */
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
