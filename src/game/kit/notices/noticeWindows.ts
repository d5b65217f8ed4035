import type { PicturePath } from '#engine/assets/PicturePaths';
import type { TextKey } from '#framework/i18n/TextKeys';
import { signs } from '../pieces/signs';
import { blueButton, greenButton, redButton } from '../windows/buttons';
import { footer } from '../windows/footer';
import type { WindowTable } from '../windows/templates';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';
import { helpWindowLayout } from './helpWindowLayout';

/** Says something that the player only has to read. */
const notice = (title: TextKey, text: TextKey, image: PicturePath, button: TextKey = 'good') => ({
  parent: 'CommonClean' as const,
  layouts: {
    header: { title },
    content: helpWindowLayout.with({ text, image }),
    footer: footer({ button: greenButton(button, WindowButtonEvent.Click) }),
  },
});

/** Messages and questions. */
export const noticeWindows = {
  SessionExpired: {
    parent: 'Common',
    buttonClose: false,
    outlivesScene: true,
    layouts: {
      header: { title: 'progress' },
      content: helpWindowLayout.with({}),
      footer: footer({ button: blueButton('reload', WindowButtonEvent.Click) }),
    },
  },
  NetworkError: {
    parent: 'Common',
    buttonClose: false,
    outlivesScene: true,
    layouts: {
      header: { title: 'networkErrorTitle' },
      content: helpWindowLayout.with({}),
      footer: footer({ button: blueButton('reload', WindowButtonEvent.Click) }),
    },
  },
  RemoveBubble: {
    parent: 'CommonClean',
    layouts: {
      header: { title: 'removeBubbleTitle' },
      content: helpWindowLayout.with({}),
      footer: footer({
        acceptButton: redButton('removeBubble', WindowButtonEvent.Accept),
        declineButton: greenButton('cancel', WindowButtonEvent.Decline),
      }),
    },
  },
  MoreCoins: notice('more_coins.title', 'more_coins.text', signs.coin),
  MoreCrystals: notice('more_crystals.title', 'more_crystals.text', signs.crystal),
  ToBeContinued: notice('to_be_continued.title', 'to_be_continued.text', signs.clock, 'toBoard'),
  TheEnd: notice('the_end.title', 'the_end.text', signs.tick, 'toBoard'),
  NotOpenYet: notice('not_open_yet.title', 'not_open_yet.text', signs.clock),
} satisfies WindowTable;
