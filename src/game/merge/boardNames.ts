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

/** The decorators of an item's view: the marks that can be drawn above or below its picture. */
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

/** The cells to which an emitted item can go. */
export const MergeEmitTypes = {
  EmptyCell: 'emptyCell',
  NeighborEmptyCell: 'neighborEmptyCell',
} as const;

/** The place in which an item of the player is saved. */
export const EntityLocation = { Grid: 0, Inventory: 1 } as const;
export type EntityLocation = (typeof EntityLocation)[keyof typeof EntityLocation];

/** The sources that can ask for an item: the deliveries of a type, or the orders. */
export type WantedBy = 'delivery-1' | typeof TaskPartComponent.DEFAULT_SOURCE_TASKS;

/** The hints of this game for an inactive player. */
export const MergeHelpKey = {
  Generator: 'Generator',
  Resources: 'Resources',
  EnergyResources: 'EnergyResources',
  Inventory: 'Inventory',
  MetaTask: 'MetaTask',
} as const;
export type MergeHelpKey = (typeof MergeHelpKey)[keyof typeof MergeHelpKey];

/** All hints, including those of `src/board`, whose strategies have their own keys. */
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

/** The places of these messages: over an item of the board ("field"), or over a button beside it. */
export type MessagePlace = 'field' | 'storage' | 'inventory';

/** Events of the board for the rest of the game. */
export const MergePipelineSystemEvents = {
  /** All animations are over. */
  ANIMATION_END: 'ANIMATION_END',
} as const;
