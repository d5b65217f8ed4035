import { greenHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { dailyRewardLayout } from './dailyRewardLayout';

/** The windows with daily rewards. */
export const giftWindows = {
  DailyReward: {
    parent: 'Common',
    layouts: {
      header: greenHeader.with({ title: 'window.daily_reward.header' }),
      content: dailyRewardLayout.with({}),
    },
  },
} satisfies WindowTable;
