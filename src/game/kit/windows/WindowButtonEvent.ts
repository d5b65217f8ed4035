/** Events of the buttons in windows, for which the actions that open the windows listen. */
export const WindowButtonEvent = {
  Click: 'Click',
  Play: 'Play',
  Shop: 'Shop',
  Accept: 'Accept',
  Decline: 'Decline',
  Complete: 'Complete',
  Download: 'Download',
} as const;
export type WindowButtonEvent = (typeof WindowButtonEvent)[keyof typeof WindowButtonEvent];
