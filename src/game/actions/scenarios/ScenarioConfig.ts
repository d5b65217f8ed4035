/** Hides a tutorial's hand, and closes dialogues that were left open. */
export const resetScenario = [
  [
    { type: 'cursor', cursor: 'cursor', action: 'hide' },
    { type: 'dialog', holder: 'dialog-center', state: 'close' },
    { type: 'dialog', holder: 'dialog-bottom', state: 'close' },
    { type: 'dialog', holder: 'dialog-top', state: 'close' },
  ],
] as const;
