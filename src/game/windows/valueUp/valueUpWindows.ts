import type { WindowTable } from '../templates/templates';
import { valueUpLayout } from './valueUpLayout';

const content = valueUpLayout.with({ value: 0, rewards: [] });

/** Celebrate what the player has reached. A tap anywhere goes on. */
export const valueUpWindows = {
  LevelUp: {
    parent: 'FullscreenWithHeader',
    buttonClose: false,
    layouts: { header: { title: 'level_up' }, content },
  },
  DayUp: {
    parent: 'FullscreenWithHeader',
    buttonClose: false,
    layouts: { header: { title: 'day_up' }, content },
  },
} satisfies WindowTable;
