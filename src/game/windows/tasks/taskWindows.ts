import { blueButton, greenButton } from '../templates/buttons';
import { footer } from '../templates/footer';
import { greenHeader } from '../templates/headers';
import type { WindowTable } from '../templates/templates';
import { WindowButtonEvent } from '../WindowButtonEvent';
import { dayLayout } from './dayLayout';
import { taskLayout } from './taskLayout';
import { taskListLayout } from './taskListLayout';

const day = dayLayout.with({ day: 1, totalCount: 0, completedCount: 0 });

/** About the tasks of the house. */
export const taskWindows = {
  Tasks: {
    parent: 'Common',
    layouts: {
      header: greenHeader.with({ title: 'tasks' }),
      content: taskListLayout.with({ choices: [] }),
      outFooter: day,
    },
  },
  InfoTask: {
    parent: 'Common',
    layouts: {
      header: greenHeader.with({ title: 'task' }),
      content: taskLayout.with({ amountOf: () => 0 }),
      footer: footer.with({
        controls: {
          complete: greenButton('complete', WindowButtonEvent.Complete),
          play: blueButton('play', WindowButtonEvent.Play),
        },
      }),
      outFooter: day,
    },
  },
} satisfies WindowTable;
