/** What the buttons of windows tell; those who open a window listen for it. */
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
