import { Action } from '#framework/actions/Action';
import type { WindowManager } from '#framework/ui/windows/WindowManager';
import type { FlyingRewards } from '../view/FlyingRewards';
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
    const window = windowManager.getCurrentWindow();
    // A notice that has come up over the celebration has to be answered itself.
    if (!window || window.outlivesScene) return;
    const cards = window.node.findComponents(RewardCard);
    const flights = cards.map(({ reward, node }) => rewards.pay(reward, node));
    await Promise.all([...flights, windowManager.close(window)]);
  }
}
