import { greenButton } from '#game/kit/windows/buttons';
import { footer } from '#game/kit/windows/footer';
import { greenFullscreenHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { levelLayout } from './levelLayout';
import { valueUpLayout } from './valueUpLayout';

/**
 * Windows that celebrate a level or a day, which a tap anywhere closes. `Level` shows the progress to the next level.
 */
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
      header: greenFullscreenHeader.with({ title: 'day_up' }),
      content: valueUpLayout.with({ occasion: 'day' }),
    },
  },
} satisfies WindowTable;
