import type { Speech } from './coinEventLayout';

/** Why the window is opened. */
export type OpenReason = 'ANNOUNCEMENT' | 'TUTORIAL' | 'START' | 'COMPLETE_STAGE' | 'WIN_OR_LOSE';

export type Occasion = Exclude<OpenReason, 'WIN_OR_LOSE'> | 'WIN' | 'LOSE' | 'DEFAULT';

const TEXTS = 'meta.events.moneyDash.window';

/** What the neighbour says. One line of the list is chosen at random. */
export const speeches: Readonly<Record<Occasion, readonly Speech[]>> = {
  ANNOUNCEMENT: [['happy', `${TEXTS}.stateSpeech.announcement`]],
  TUTORIAL: [['default', `${TEXTS}.stateSpeech.tutorial`]],
  START: [['default', `${TEXTS}.stateSpeech.start`]],
  COMPLETE_STAGE: [['surprised', `${TEXTS}.stateSpeech.completeStage`]],
  WIN: [['grumpy', `${TEXTS}.stateSpeech.win`]],
  LOSE: [['default', `${TEXTS}.stateSpeech.lose`]],
  DEFAULT: [
    ['thinking', `${TEXTS}.randomSpeech.speech1`],
    ['default', `${TEXTS}.randomSpeech.speech2`],
    ['default', `${TEXTS}.randomSpeech.speech3`],
    ['surprised', `${TEXTS}.randomSpeech.speech4`],
    ['happy', `${TEXTS}.randomSpeech.speech5`],
    ['surprised', `${TEXTS}.randomSpeech.speech6`],
  ],
};
