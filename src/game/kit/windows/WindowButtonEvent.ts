/** The events of buttons in windows. The actions that open the windows listen for them. */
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
