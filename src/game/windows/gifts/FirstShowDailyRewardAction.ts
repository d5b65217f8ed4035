import { Action } from '#framework/actions/Action';
import type { ActionManager } from '#framework/actions/ActionManager';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { Actions } from '../../actions/Actions';
import { FIRST_DAILY_REWARD_LEVEL } from '../../rewards/dailyRewardModules';

type RewardModules = Pick<MetaModules, 'dailyReward' | 'longEntryReward'>;

/** Whether the player has just reached the level from which there are daily rewards, and would have to wait for one. */
export const awaitsFirstReward = ({
  dailyReward,
  longEntryReward,
  userLevel,
}: RewardModules & Pick<MetaModules, 'userLevel'>): boolean =>
  userLevel.getInfo().current.level === FIRST_DAILY_REWARD_LEVEL &&
  longEntryReward.getStepsAmount() === 0 &&
  !dailyReward.hasReward();

/** Gives out the first daily reward at once. */
export class FirstShowDailyRewardAction extends Action {
  constructor(
    private readonly options: Pick<MetaModules, 'dailyReward'> & { readonly actionManager: ActionManager },
  ) {
    super();
  }

  override async run(): Promise<void> {
    const { actionManager, dailyReward } = this.options;
    await dailyReward.replaceDateOfRewardClaim(new Date(0));
    await actionManager.run(Actions.ShowDailyRewardWindow);
  }
}
