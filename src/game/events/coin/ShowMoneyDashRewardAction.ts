import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { HeaderWindowLayoutComponent } from '#framework/ui/windows/HeaderWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { ValueUpContent } from '#game/rewards/levels/valueUpLayout';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';
import type { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import { claimCoinTarget } from './claimCoinTarget';

type Needed = {
  readonly header: HeaderWindowLayoutComponent;
  readonly content: DrawnLayout<ValueUpContent, 'occasion'>;
};

export interface ShowMoneyDashRewardOptions extends WindowActionOptions<Needed> {
  readonly moneyDash: MetaModules['moneyDash'];
  readonly rewardsHandler: RewardsHandler;
  readonly flyingRewards: Pick<FlyingRewards, 'hold'>;
}

/** Gives the player the reward for a target of the coin event, and shows it. */
export class ShowMoneyDashRewardAction extends WindowAction<Needed, ShowMoneyDashRewardOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { moneyDash, rewardsHandler, flyingRewards } = this.options;
    const targets = moneyDash.getState('active');
    const rewards = claimCoinTarget(moneyDash, rewardsHandler);
    for (const reward of rewards) flyingRewards.hold(reward);
    if (targets.isAllTaskCompleted())
      window.getLayout('header').setTitle('meta.events.moneyDash.window.rewardForEvent');
    window.getLayout('content').setContent({ value: targets.countClaimed(), rewards });
  }
}
