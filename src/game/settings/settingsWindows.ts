import { helpWindowLayout } from '#game/kit/notices/helpWindowLayout';
import { inputFieldLayout } from '#game/kit/notices/inputFieldLayout';
import { blueButton, greenButton, redButton } from '#game/kit/windows/buttons';
import { footer } from '#game/kit/windows/footer';
import { greenHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { pageLayout } from './pageLayout';
import { reviewLayout } from './reviewLayout';
import { settingsLayout } from './settingsLayout';

/** The window with the settings, and the questions that follow from it. */
export const settingsWindows = {
  Settings: {
    parent: 'Common',
    layouts: {
      header: { title: 'settings' },
      content: settingsLayout.with({}),
    },
  },
  UserName: {
    parent: 'Common',
    layouts: {
      header: { title: 'user_name' },
      content: inputFieldLayout.with({ error: 'user_name_error' }),
      footer: footer({ button: greenButton('ok', WindowButtonEvent.Click) }),
    },
  },
  ConfirmResetProgress: {
    parent: 'Common',
    layouts: {
      header: { title: 'resetProgressTitle' },
      content: helpWindowLayout.with({ text: 'confirmResetProgress', image: 'resources/common/basket' }),
      footer: footer({
        acceptButton: redButton('yes', WindowButtonEvent.Accept),
        declineButton: greenButton('no', WindowButtonEvent.Decline),
      }),
    },
  },
  /** The player can only start the game again. */
  CompletedResetProgress: {
    parent: 'Common',
    buttonClose: false,
    layouts: {
      header: { title: 'completedResetProgressTitle' },
      content: helpWindowLayout.with({ text: 'completedResetProgressText' }),
    },
  },
  AppReview: {
    parent: 'CommonClean',
    layouts: {
      header: greenHeader.with({ title: 'window.app_review.title' }),
      content: reviewLayout.with({ text: 'window.app_review.text' }),
      footer: footer({
        declineButton: blueButton('later', WindowButtonEvent.Decline),
        acceptButton: greenButton('rate', WindowButtonEvent.Accept),
      }),
    },
  },
  WebView: {
    parent: 'FullscreenWithHeader',
    outerClose: true,
    layouts: { header: { title: 'terms' }, content: pageLayout.with({}) },
  },
} satisfies WindowTable;
