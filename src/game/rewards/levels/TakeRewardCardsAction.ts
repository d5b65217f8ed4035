import { scenes } from '#engine/scenes/scenes';
import { Action } from '#framework/actions/Action';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import type { WindowManager } from '#framework/ui/windows/WindowManager';
import type { FlyingRewards } from '../view/FlyingRewards';
import { sayAmount } from '../view/sayAmount';
import { RewardCard } from './valueUpLayout';

export interface TakeRewardCardsOptions {
  readonly windowManager: WindowManager;
  readonly rewards: FlyingRewards;
}

/** Closes a celebration, while its rewards fly to their counters, which have left them out since the player got them. */
export class TakeRewardCardsAction extends Action {
  constructor(private readonly options: TakeRewardCardsOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { windowManager, rewards } = this.options;
    // Something else may have come up over it, such as a notice.
    const window = scenes.current
      .findComponents(WindowComponent)
      .find(({ node }) => node.findComponent(RewardCard));
    if (!window) return;
    const cards = window.node.findComponents(RewardCard);
    for (const { reward, node } of cards) sayAmount(reward, node);
    const shown = cards.map(({ reward, node }) => ({ ...reward, source: node }));
    await Promise.all([rewards.pay(shown, window.node), windowManager.close(window)]);
  }
}
