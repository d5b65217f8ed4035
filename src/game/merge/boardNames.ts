// Names that the board's tables share with saved boards, translations and prefabs: code uses the members, the
// values are what is stored.

import type { TaskPartComponent } from '#board/components/TaskPartComponent';
import type { CompleteTaskMergeHelpStrategy } from '#board/systems/merge-help-system/CompleteTaskMergeHelpStrategy';
import type { SimilarNotTaskMergeHelpStrategy } from '#board/systems/merge-help-system/SimilarMergeHelpStrategy';
import type { TextKey } from '#framework/i18n/TextKeys';

export const MergeLockTypes = {
  Web: 'web',
  Timer: 'timer',
  DelayTimer: 'delayTimer',
  LockByEntity: 'lockByEntity',
  LockByChargeSpend: 'lockByChargeSpend',
  LockByTimer: 'lockByTimer',
  Bubble: 'bubble',
  Task: 'task',
} as const;
export type MergeLockType = (typeof MergeLockTypes)[keyof typeof MergeLockTypes];

/** What may be drawn on an item's view, over or under its picture. */
export const MergeDecoratorTypes = {
  Cell: 'cell',
  Sprite: 'sprite',
  Lightning: 'lightning',
  AutoGenerator: 'autoGenerator',
  AutoGeneratorAnim: 'autoGeneratorAnim',
  ClosedChest: 'closedChest',
  Generator: 'generator',
  Bubble: 'bubble',
  Web: 'web',
  Timer: 'timer',
  Progress: 'progress',
  Attention: 'attention',
  Task: 'task',
  MergeSuggest: 'mergeSuggest',
  MaxLevel: 'maxLevel',
  LockByLevel: 'lockByLevel',
  LockByEntity: 'lockByEntity',
  Glow: 'glow',
  Delivery: 'delivery',
  GeneratorAnim: 'generatorAnim',
  DeliveryArrow: 'deliveryArrow',
  DeliveryShine: 'deliveryShine',
  BoxWeb: 'boxWeb',
} as const;
export type MergeDecoratorType = (typeof MergeDecoratorTypes)[keyof typeof MergeDecoratorTypes];

/** Where an emitted item goes. */
export const MergeEmitTypes = {
  EmptyCell: 'emptyCell',
  NeighborEmptyCell: 'neighborEmptyCell',
} as const;

/** Where an item of the player lies. */
export const EntityLocation = { Grid: 0, Inventory: 1 } as const;
export type EntityLocation = (typeof EntityLocation)[keyof typeof EntityLocation];

/** Who can want an item: a delivery, by the type of its plane, or the orders. */
export type WantedBy = 'delivery-1' | typeof TaskPartComponent.DEFAULT_SOURCE_TASKS;

/** What a hint can point at when the player has paused. */
export const MergeHelpKey = {
  Generator: 'Generator',
  Resources: 'Resources',
  EnergyResources: 'EnergyResources',
  Inventory: 'Inventory',
  MetaTask: 'MetaTask',
} as const;
export type MergeHelpKey = (typeof MergeHelpKey)[keyof typeof MergeHelpKey];

/** All hints: those that the board's rules find by themselves have keys of their own. */
export type HintKey =
  MergeHelpKey | typeof CompleteTaskMergeHelpStrategy.KEY | typeof SimilarNotTaskMergeHelpStrategy.KEY;

/** Translation keys of the short messages over the board. */
export const PopUpMessageLabel = {
  GridFull: 'merge.pop-up-field-full',
  ChargingGenerator: 'merge.pop-up-charging',
  Wait: 'merge.pop-up-wait',
  InventoryFull: 'merge.pop-up-inventory-full',
} as const satisfies Readonly<Record<string, TextKey>>;
export type PopUpMessageLabel = (typeof PopUpMessageLabel)[keyof typeof PopUpMessageLabel];

/** Where they appear: over an item of the field, or over the button that has been touched. */
export type MessagePlace = 'field' | 'storage' | 'inventory';

/** Events of the board for the rest of the game. */
export const MergePipelineSystemEvents = {
  /** All animations are over. */
  ANIMATION_END: 'ANIMATION_END',
} as const;
