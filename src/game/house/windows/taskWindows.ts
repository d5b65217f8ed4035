import { blueButton, greenButton } from '#game/kit/windows/buttons';
import { footer } from '#game/kit/windows/footer';
import { greenHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { collectionLayout } from './collectionLayout';
import { dayLayout } from './dayLayout';
import { shortageLayout } from './shortageLayout';
import { taskLayout } from './taskLayout';
import { taskListLayout } from './taskListLayout';

const day = dayLayout.with({ day: 1, totalCount: 0, completedCount: 0 });

/** The windows about the tasks of the house. */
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
      footer: footer({
        complete: greenButton('complete', WindowButtonEvent.Complete),
        play: blueButton('play', WindowButtonEvent.Play),
      }),
      outFooter: day,
    },
  },
  TaskResourcesShortage: {
    parent: 'Common',
    layouts: {
      header: greenHeader.with({ title: 'no_resources' }),
      content: shortageLayout.with({ text: 'no_resources_play' }),
      footer: footer({ button: blueButton('play', WindowButtonEvent.Click) }),
    },
  },
  UnlockResourcesShortage: {
    parent: 'Common',
    layouts: {
      header: greenHeader.with({ title: 'no_resources' }),
      content: shortageLayout.with({ text: 'no_resources_buy' }),
      footer: footer({ button: blueButton('buy', WindowButtonEvent.Click) }),
    },
  },
  Resources: {
    parent: 'Common',
    layouts: {
      header: { title: 'window.resources.title' },
      content: collectionLayout.with({ items: [] }),
    },
  },
} satisfies WindowTable;
