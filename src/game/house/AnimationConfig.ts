/** How rewards appear when the player receives them. */
export const AnimationKey = {
  Reward: 'reward',
  PurchaseReward: 'purchaseReward',
} as const;
export type AnimationKey = (typeof AnimationKey)[keyof typeof AnimationKey];

/** The motions with which objects on the map appear and disappear. The documents of the map contain these names. */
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

/** The effects of tools that work on an object while it is restored. */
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
