/** What plays when the player receives something. */
export const AnimationKey = {
  Reward: 'reward',
  PurchaseReward: 'purchaseReward',
} as const;
export type AnimationKey = (typeof AnimationKey)[keyof typeof AnimationKey];

/** How an object on the map changes. The documents of the map name it. */
export const ObjectAnimation = {
  Visibility: 'Visibility',
  Gravity: 'Gravity',
  Leaves: 'Leaves',
  LeavesHide: 'LeavesHide',
  Garbage: 'Garbage',
  Sweep: 'Sweep',
  StarShine: 'StarShine',
  VisibilityShineStars: 'VisibilityShineStars',
  Scale: 'Scale',
  ScaleVertical: 'ScaleVertical',
} as const;
export type ObjectAnimation = (typeof ObjectAnimation)[keyof typeof ObjectAnimation];

/** The tools at work over an object that is being restored. */
export const AnimationType = {
  PaintRoller: 'PaintRoller',
  PaintBrush: 'PaintBrush',
  Watering: 'Watering',
  Hammer: 'Hammer',
  HammerWall: 'HammerWall',
  Dust: 'Dust',
  Cleaning: 'Cleaning',
  StarShine: 'StarShine',
} as const;
export type AnimationType = (typeof AnimationType)[keyof typeof AnimationType];
