import type { Node } from '#engine/nodes/Node';
import { inBackground } from '#framework/inBackground';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { drop } from '../view/FlyingRewards';
import { payFromWindow, type WindowRewards } from '../view/payFromWindow';
import type { DailyRewardContent } from './dailyRewardLayout';
import type { DailyRewards } from './DailyRewards';

type Needed = { readonly content: DrawnLayout<DailyRewardContent> };

export interface ShowDailyRewardWindowOptions
  extends WindowActionOptions<Needed>, WindowRewards, Pick<MetaModules, 'dailyReward' | 'longEntryReward'> {
  readonly rewards: DailyRewards;
}

/** Shows the daily rewards if one is due. The window closes after the player has taken it. */
export class ShowDailyRewardWindowAction extends WindowAction<Needed, ShowDailyRewardWindowOptions> {
  override async run(): Promise<void> {
    // The player may have taken the reward since the window was requested.
    if (this.options.dailyReward.isDue()) await super.run();
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    const { dailyReward, longEntryReward, rewards } = this.options;
    const content = window.getLayout('content');
    const visits = longEntryReward.getStepsAmount();
    const take = (card: Node) => {
      const claimed = rewards.claim();
      window.setButtonCloseActive(true);
      if (!claimed) return;
      inBackground(payFromWindow(claimed.day, card, this.options));
      const mark = content.node.find(`journey/visit-${visits + 1}`);
      if (mark) inBackground(payFromWindow(claimed.longEntry, mark, this.options, drop));
      content.changeContent({ visits: visits + 1, isTaken: true });
    };
    window.setButtonCloseActive(false);
    content.setContent({
      days: rewards.days,
      today: dailyReward.getRewardIndex(),
      visits,
      isTaken: false,
      milestones: longEntryReward
        .getRewardSteps()
        .map((steps, i) => ({ visits: steps, rewards: rewards.longEntries[i] ?? [] })),
      take,
    });
  }
}
