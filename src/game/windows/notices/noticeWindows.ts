import { blueButton, greenButton, redButton } from '../templates/buttons';
import { footer } from '../templates/footer';
import type { WindowTable } from '../templates/templates';
import { WindowButtonEvent } from '../WindowButtonEvent';
import { helpWindowLayout } from './helpWindowLayout';

/** Tell the player something, or ask before something is lost. */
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
  RemoveBubble: {
    parent: 'CommonClean',
    layouts: {
      header: { title: 'removeBubbleTitle' },
      content: helpWindowLayout.with({}),
      footer: footer.with({
        controls: {
          acceptButton: redButton('removeBubble', WindowButtonEvent.Accept),
          declineButton: greenButton('cancel', WindowButtonEvent.Decline),
        },
      }),
    },
  },
} satisfies WindowTable;
