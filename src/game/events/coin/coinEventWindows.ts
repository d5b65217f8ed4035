import { fullscreenHeader, purpleHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { valueUpLayout } from '#game/rewards/levels/valueUpLayout';
import { coinEventLayout } from './coinEventLayout';

/** Windows of the coin event. */
export const coinEventWindows = {
  MoneyDash: {
    parent: 'Common',
    layouts: {
      header: purpleHeader.with({ title: 'meta.events.moneyDash.window.title' }),
      content: coinEventLayout.with({
        phase: 'coming',
        speech: ['default', ''],
        stages: [],
        isNew: false,
        getTime: () => 0,
        play() {},
      }),
    },
  },
  MoneyDashReward: {
    parent: 'Fullscreen',
    buttonClose: false,
    layouts: {
      header: fullscreenHeader.with({ title: 'meta.events.moneyDash.window.stageCompleted' }),
      content: valueUpLayout.with({ occasion: 'level' }),
    },
  },
} satisfies WindowTable;
