import { ActivationComponent, UniqueActivationComponent } from '#board/components/ActivationComponents';
import { AnimationComponent } from '#board/components/AnimationComponent';
import { MetaTaskChangeEntityComponent } from '#board/components/ChangeEntityComponents';
import { ChargeComponent } from '#board/components/ChargeComponent';
import {
  EmitAutoComponent,
  EmitOnMergeComponent,
  EmitOnRemoveComponent,
  EmitOnTapComponent,
  EmitWithProbabilityOnMergeComponent,
} from '#board/components/EmitComponents';
import { EntityProbabilityPresetComponent } from '#board/components/EntityProbabilityPresetComponent';
import { GridComponent } from '#board/components/GridComponent';
import { HelpComponent } from '#board/components/HelpComponent';
import { HoldInputComponent } from '#board/components/HoldInputComponent';
import { InactiveTimerComponent } from '#board/components/InactiveTimerComponent';
import { InputComponent } from '#board/components/InputComponent';
import { InputQueueComponent } from '#board/components/InputQueueComponent';
import {
  DragComponent,
  HoldComponent,
  InventoryItemComponent,
  MoveOnDropComponent,
  SelectionComponent,
  TapComponent,
  UndoSaleOnTapComponent,
} from '#board/components/InteractionComponents';
import { LockComponent } from '#board/components/LockComponent';
import {
  LockOnActivateComponent,
  LockOnChargeSpendComponent,
  LockOnCompleteEntityTaskComponent,
} from '#board/components/LockCreatorComponents';
import { MergeComponent, PreventMergeOnEmitComponent } from '#board/components/MergeComponents';
import { ProbabilityEmitComponent } from '#board/components/ProbabilityEmitComponent';
import { ReduceTimerComponent } from '#board/components/ReduceTimerComponent';
import {
  RemoveOnActivateComponent,
  RemoveOnEmitComponent,
  RemoveOnMergeNeighborComponent,
  RemoveOnResourceAmountComponent,
  RemoveOnTapComponent,
  RemoveOnTimerExpiredComponent,
  RemoveOnUnlockComponent,
  RemoveOnUnlockNeighborComponent,
} from '#board/components/RemovalComponents';
import { RenderComponent } from '#board/components/RenderComponent';
import {
  CollectResourceOnTapComponent,
  ReduceResourceOnEmitComponent,
  ResourceComponent,
} from '#board/components/ResourceComponents';
import { SaleComponent, SaleOnDropComponent, SaleOrderComponent } from '#board/components/SaleComponents';
import { SelectableEntityProbabilityComponent } from '#board/components/SelectableEntityProbabilityComponent';
import { SelectionStateComponent } from '#board/components/SelectionStateComponent';
import { StateComponent } from '#board/components/StateComponent';
import { TaskCollectionComponent } from '#board/components/TaskCollectionComponent';
import { TaskComponent } from '#board/components/TaskComponent';
import { TaskPartComponent } from '#board/components/TaskPartComponent';
import { TimerComponent } from '#board/components/TimerComponent';
import { TutorialComponent } from '#board/components/TutorialComponent';
import { TutorialTargetComponent } from '#board/components/TutorialTargetComponent';
import { UnlockByResourceComponent } from '#board/components/UnlockByResourceComponent';
import {
  ReduceUnlockByResourceComponent,
  UnlockByChargePartRestoreComponent,
  UnlockByResourceAmountComponent,
  UnlockByTimerComponent,
} from '#board/components/UnlockComponents';
import {
  UpdateEntityProbabilityOnCreateComponent,
  UpdateEntityProbabilityOnEmitComponent,
  UpdateEntityProbabilityOnTaskCompleteComponent,
} from '#board/components/UpdateEntityProbabilityComponents';
import { LevelComponent, OffsetComponent } from '#board/components/ValueComponents';
import type { ComponentKey, ComponentTypes } from '#board/entities/ComponentTypes';
import { BoxWebComponent } from './BoxWebComponent';

/** What the engine offers beyond this game: no entity type or saved board can name these. */
type EngineOnlyKey =
  | 'combination'
  | 'entityComponentSet'
  | 'entityCountLimit'
  | 'entityPool'
  | 'entityProbability'
  | `explode${string}`
  | 'goal'
  | 'group'
  | 'lockOnEmit'
  | 'size'
  | 'unlockByEntity';

/** Many markers look the same to the compiler, so a class must also name the key it stands under. */
type ClassUnder<Key extends ComponentKey> = (new (options: never) => ComponentTypes[Key]) & {
  readonly KEY: Key;
};

export type ComponentRegistry = {
  readonly [Key in Exclude<ComponentKey, EngineOnlyKey>]: ClassUnder<Key>;
};

/** Every component that an entity type, a saved board or a scenario can name. */
export const componentRegistry = {
  state: StateComponent,
  tiles: GridComponent,
  input: InputComponent,
  render: RenderComponent,
  animation: AnimationComponent,
  drag: DragComponent,
  moveOnDrop: MoveOnDropComponent,
  merge: MergeComponent,
  tasks: TaskCollectionComponent,
  task: TaskComponent,
  taskPart: TaskPartComponent,
  tap: TapComponent,
  holdInput: HoldInputComponent,
  hold: HoldComponent,
  emitOnTap: EmitOnTapComponent,
  removeOnMergeNeighbor: RemoveOnMergeNeighborComponent,
  emitOnRemove: EmitOnRemoveComponent,
  lock: LockComponent,
  charge: ChargeComponent,
  unlockByChargePartRestore: UnlockByChargePartRestoreComponent,
  reduceResourceOnEmit: ReduceResourceOnEmitComponent,
  lockOnChargeSpend: LockOnChargeSpendComponent,
  unlockByTimer: UnlockByTimerComponent,
  timer: TimerComponent,
  sale: SaleComponent,
  saleOrder: SaleOrderComponent,
  saleOnDrop: SaleOnDropComponent,
  undoSaleOnTap: UndoSaleOnTapComponent,
  removeOnEmit: RemoveOnEmitComponent,
  collectResourceOnTap: CollectResourceOnTapComponent,
  resource: ResourceComponent,
  unlockByResourceAmount: UnlockByResourceAmountComponent,
  inputQueue: InputQueueComponent,
  unlockByResource: UnlockByResourceComponent,
  removeOnUnlock: RemoveOnUnlockComponent,
  removeOnResourceAmount: RemoveOnResourceAmountComponent,
  emitAuto: EmitAutoComponent,
  inventoryItem: InventoryItemComponent,
  emitWithProbabilityOnMerge: EmitWithProbabilityOnMergeComponent,
  probabilityEmit: ProbabilityEmitComponent,
  removeOnTimerExpired: RemoveOnTimerExpiredComponent,
  removeOnTap: RemoveOnTapComponent,
  reduceUnlockByResource: ReduceUnlockByResourceComponent,
  emitOnMerge: EmitOnMergeComponent,
  inactiveTimer: InactiveTimerComponent,
  level: LevelComponent,
  offset: OffsetComponent,
  selection: SelectionComponent,
  tutorial: TutorialComponent,
  tutorialTarget: TutorialTargetComponent,
  lockOnCompleteEntityTask: LockOnCompleteEntityTaskComponent,
  reduceTimer: ReduceTimerComponent,
  lockOnActivate: LockOnActivateComponent,
  activation: ActivationComponent,
  uniqueActivation: UniqueActivationComponent,
  removeOnActivate: RemoveOnActivateComponent,
  entityProbabilityPreset: EntityProbabilityPresetComponent,
  updateEntityProbabilityOnCreate: UpdateEntityProbabilityOnCreateComponent,
  updateEntityProbabilityOnEmit: UpdateEntityProbabilityOnEmitComponent,
  preventMergeOnEmit: PreventMergeOnEmitComponent,
  help: HelpComponent,
  boxWeb: BoxWebComponent,
  selectionState: SelectionStateComponent,
  selectableEntityProbability: SelectableEntityProbabilityComponent,
  removeOnUnlockNeighbor: RemoveOnUnlockNeighborComponent,
  metaTaskChangeEntity: MetaTaskChangeEntityComponent,
  updateEntityProbabilityOnTaskComplete: UpdateEntityProbabilityOnTaskCompleteComponent,
} satisfies ComponentRegistry;
