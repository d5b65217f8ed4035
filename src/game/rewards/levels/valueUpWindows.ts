import { greenButton } from '#game/kit/windows/buttons';
import { footer } from '#game/kit/windows/footer';
import type { WindowTable } from '#game/kit/windows/templates';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { levelLayout } from './levelLayout';
import { valueUpLayout } from './valueUpLayout';

/** Celebrate what the player has reached: a tap anywhere goes on. `Level` tells what comes next. */
export const valueUpWindows = {
  Level: {
    parent: 'Common',
    layouts: {
      header: { title: 'player_level' },
      content: levelLayout.with({ level: 1, experience: 0, maxExperience: Infinity, rewards: [] }),
      footer: footer({ button: greenButton('good', WindowButtonEvent.Click) }),
    },
  },
  LevelUp: {
    parent: 'FullscreenWithHeader',
    buttonClose: false,
    layouts: {
      header: { title: 'level_up' },
      content: valueUpLayout.with({ occasion: 'level' }),
    },
  },
  DayUp: {
    parent: 'FullscreenWithHeader',
    buttonClose: false,
    layouts: {
      header: { title: 'day_up' },
      content: valueUpLayout.with({ occasion: 'day' }),
    },
  },
} satisfies WindowTable;
