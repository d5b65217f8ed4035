export const SceneLoaderStrategyName = {
  /** The next scene loads while the current one stays visible. */
  Transition: 'transition',
  /** A transition covers the switch. */
  Curtain: 'curtain',
} as const;
export type SceneLoaderStrategyName = (typeof SceneLoaderStrategyName)[keyof typeof SceneLoaderStrategyName];
