import { greenHeader } from '../templates/headers';
import type { WindowTable } from '../templates/templates';
import { dailyRewardLayout } from './dailyRewardLayout';

/** Windows with presents. */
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
