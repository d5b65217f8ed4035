import { frames } from '#engine/frames';
import type { Node } from '#engine/nodes/Node';
import { inBackground } from '#framework/inBackground';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { drop } from '../view/FlyingRewards';
import { payFromWindow, type WindowRewards } from '../view/payFromWindow';
import { type DailyRewardContent, GROWTH } from './dailyRewardLayout';
import type { DailyClaim, DailyRewards } from './DailyRewards';

type Needed = { readonly content: DrawnLayout<DailyRewardContent> };

export interface ShowDailyRewardWindowOptions
  extends WindowActionOptions<Needed>, WindowRewards, Pick<MetaModules, 'dailyReward' | 'longEntryReward'> {
  readonly rewards: DailyRewards;
}

/** Shows the daily rewards if one is due. The player can close the window after taking it. */
export class ShowDailyRewardWindowAction extends WindowAction<Needed, ShowDailyRewardWindowOptions> {
  override async run(): Promise<void> {
    // The player may have taken the reward since the window was requested.
    if (this.options.dailyReward.isDue()) await super.run();
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    const { dailyReward, longEntryReward, rewards, flyingRewards } = this.options;
    const content = window.getLayout('content');
    const visits = longEntryReward.getStepsAmount();
    const pay = async ({ day, longEntry }: DailyClaim, card: Node) => {
      inBackground(payFromWindow(day, card, this.options));
      for (const reward of longEntry) flyingRewards.hold(reward);
      content.changeContent({ visits: visits + 1, isTaken: true });
      await frames.pause(GROWTH);
      const mark = content.node.find(`journey/visit-${visits + 1}`);
      if (mark) inBackground(payFromWindow(longEntry, mark, this.options, drop, true));
    };
    const take = async (card: Node) => {
      const claimed = rewards.claim();
      if (claimed) await pay(claimed, card);
      window.setButtonCloseActive(true);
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
