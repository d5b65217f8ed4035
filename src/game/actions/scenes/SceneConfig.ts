export const SceneName = {
  Start: 'Start',
  Main: 'Main',
  Merge: 'Merge',
} as const;
export type SceneName = (typeof SceneName)[keyof typeof SceneName];
