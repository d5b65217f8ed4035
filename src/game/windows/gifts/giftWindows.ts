import { greenHeader } from '../templates/headers';
import type { WindowTable } from '../templates/templates';
import { dailyRewardLayout } from './dailyRewardLayout';

/** Let the player take what the game gives. */
export const giftWindows = {
  DailyReward: {
    parent: 'Common',
    layouts: {
      header: greenHeader.with({ title: 'window.daily_reward.header' }),
      content: dailyRewardLayout.with({
        days: [],
        today: 0,
        isTaken: false,
        visits: 0,
        milestones: [],
        take() {},
      }),
    },
  },
} satisfies WindowTable;
