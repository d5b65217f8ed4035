import { scenes } from '#engine/scenes/scenes';
import { Action } from '#framework/actions/Action';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import type { WindowManager } from '#framework/ui/windows/WindowManager';
import type { FlyingRewards } from '../view/FlyingRewards';
import { sayAmount } from '../view/sayAmount';
import { Celebration, RewardCard } from './valueUpLayout';

export interface TakeRewardCardsOptions {
  readonly windowManager: WindowManager;
  readonly rewards: FlyingRewards;
}

/**
 * Closes the window of a celebration, and lets its rewards fly to their counters. The counters have left out these
 * rewards since the player received them.
 */
export class TakeRewardCardsAction extends Action {
  constructor(private readonly options: TakeRewardCardsOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { windowManager, rewards } = this.options;
    // Another window may have opened in front of it, such as a notice.
    const window = scenes.current
      .findComponents(WindowComponent)
      .find(({ node }) => node.findComponent(Celebration));
    if (!window) return;
    const cards = window.node.findComponents(RewardCard);
    for (const { reward, node } of cards) sayAmount(reward, node);
    const shown = cards.map(({ reward, node }) => ({ ...reward, source: node }));
    await Promise.all([rewards.pay(shown, window.node), windowManager.close(window)]);
  }
}
