import { blueButton } from '../templates/buttons';
import { footer } from '../templates/footer';
import type { WindowTable } from '../templates/templates';
import { WindowButtonEvent } from '../WindowButtonEvent';
import { helpWindowLayout } from './helpWindowLayout';

/** Tell the player something, and have one answer. */
export const noticeWindows = {
  SessionExpired: {
    parent: 'Common',
    buttonClose: false,
    outlivesScene: true,
    layouts: {
      header: { title: 'progress' },
      content: helpWindowLayout.with({}),
      footer: footer.with({ controls: { button: blueButton('reload', WindowButtonEvent.Click) } }),
    },
  },
  NetworkError: {
    parent: 'Common',
    buttonClose: false,
    outlivesScene: true,
    layouts: {
      header: { title: 'networkErrorTitle' },
      content: helpWindowLayout.with({}),
      footer: footer.with({ controls: { button: blueButton('reload', WindowButtonEvent.Click) } }),
    },
  },
} satisfies WindowTable;
