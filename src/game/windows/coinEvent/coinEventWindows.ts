import { fullscreenHeader, purpleHeader } from '../templates/headers';
import type { WindowTable } from '../templates/templates';
import { valueUpLayout } from '../valueUp/valueUpLayout';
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
      content: valueUpLayout.with({ value: 0, rewards: [] }),
    },
  },
} satisfies WindowTable;
