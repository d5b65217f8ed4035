import type { TextKey } from '#framework/i18n/TextKeys';
import { signs } from '../pieces/signs';
import { blueButton, greenButton, redButton } from '../windows/buttons';
import { footer } from '../windows/footer';
import type { WindowTable } from '../windows/templates';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';
import { type HelpContent, helpWindowLayout } from './helpWindowLayout';

/** Defines a window with a message that the player only has to read. */
const notice = (title: TextKey, content: HelpContent, button: TextKey = 'good') => ({
  parent: 'CommonClean' as const,
  layouts: {
    header: { title },
    content: helpWindowLayout.with(content),
    footer: footer({ button: greenButton(button, WindowButtonEvent.Click) }),
  },
});

/** Windows with messages and questions. */
export const noticeWindows = {
  SessionExpired: {
    parent: 'Common',
    buttonClose: false,
    outlivesScene: true,
    layouts: {
      header: { title: 'progress' },
      content: helpWindowLayout.with({ text: 'sessionExpiredText' }),
      footer: footer({ button: blueButton('reload', WindowButtonEvent.Click) }),
    },
  },
  NetworkError: {
    parent: 'Common',
    buttonClose: false,
    outlivesScene: true,
    layouts: {
      header: { title: 'networkErrorTitle' },
      content: helpWindowLayout.with({ text: 'networkErrorText' }),
      footer: footer({ button: blueButton('reload', WindowButtonEvent.Click) }),
    },
  },
  Terms: {
    parent: 'Panel',
    layouts: {
      header: { title: 'window.terms.title' },
      content: helpWindowLayout.with({ text: 'window.terms.text' }),
      footer: footer({ accept: greenButton('accept', WindowButtonEvent.Accept) }),
    },
  },
  UpdateApp: {
    parent: 'Panel',
    layouts: {
      header: { title: 'window.update_app.title' },
      content: helpWindowLayout.with({
        text: 'window.update_app.text',
        image: 'resources/common/technician',
      }),
      footer: footer({ button: greenButton('download', WindowButtonEvent.Download) }),
    },
  },
  RemoveBubble: {
    parent: 'CommonClean',
    layouts: {
      header: { title: 'removeBubbleTitle' },
      content: helpWindowLayout.with({ text: 'removeBubbleText' }),
      footer: footer({
        acceptButton: redButton('removeBubble', WindowButtonEvent.Accept),
        declineButton: greenButton('cancel', WindowButtonEvent.Decline),
      }),
    },
  },
  Exit: {
    parent: 'Common',
    layouts: {
      header: { title: 'window.exit.title' },
      content: helpWindowLayout.with({ text: 'window.exit.text', image: signs.tick }),
      footer: footer({
        acceptButton: redButton('quit', WindowButtonEvent.Accept),
        declineButton: greenButton('notNow', WindowButtonEvent.Decline),
      }),
    },
  },
  ItemCoinHelp: {
    parent: 'CommonClean',
    layouts: {
      header: { title: 'no_coins_title' },
      content: helpWindowLayout.with({ text: 'no_coins_play', image: signs.coin }),
      footer: footer({ button: greenButton('play', WindowButtonEvent.Play) }),
    },
  },
  ItemCrystallHelp: {
    parent: 'CommonClean',
    layouts: {
      header: { title: 'no_crystal_title' },
      content: helpWindowLayout.with({ text: 'no_crystal_buy', image: signs.crystal }),
      footer: footer({ button: greenButton('to_shop', WindowButtonEvent.Shop) }),
    },
  },
  /** Shown if the store does not sell anything for money. */
  NoItemCrystallHelp: {
    parent: 'CommonClean',
    layouts: {
      header: { title: 'no_crystal_title' },
      content: helpWindowLayout.with({ text: 'no_crystal', image: signs.crystal }),
    },
  },
  Help: notice('help', { text: 'help_text', image: 'resources/common/board' }),
  SaveProgress: notice('saveProgressTitle', { text: 'saveProgressWindowText', image: signs.tick }, 'connect'),
  ToBeContinued: notice(
    'to_be_continued.title',
    { text: 'to_be_continued.text', scene: 'to-be-continued' },
    'toBoard',
  ),
  TheEnd: notice('the_end.title', { text: 'the_end.text', scene: 'the-end' }, 'toBoard'),
} satisfies WindowTable;
