import type { ComponentClasses } from '../entities/ComponentFactory';
import { ActivationComponent, UniqueActivationComponent } from './ActivationComponents';
import { AnimationComponent } from './AnimationComponent';
import { MetaTaskChangeEntityComponent } from './ChangeEntityComponents';
import { ChargeComponent } from './ChargeComponent';
import {
  EmitAutoComponent,
  EmitOnMergeComponent,
  EmitOnRemoveComponent,
  EmitOnTapComponent,
  EmitWithProbabilityOnMergeComponent,
} from './EmitComponents';
import { EntityProbabilityPresetComponent } from './EntityProbabilityPresetComponent';
import { GridComponent } from './GridComponent';
import { HelpComponent } from './HelpComponent';
import { HoldInputComponent } from './HoldInputComponent';
import { InactiveTimerComponent } from './InactiveTimerComponent';
import { InputComponent } from './InputComponent';
import { InputQueueComponent } from './InputQueueComponent';
import {
  DragComponent,
  HoldComponent,
  InventoryItemComponent,
  MoveOnDropComponent,
  SelectionComponent,
  TapComponent,
  UndoSaleOnTapComponent,
} from './InteractionComponents';
import { LockComponent } from './LockComponent';
import {
  LockOnActivateComponent,
  LockOnChargeSpendComponent,
  LockOnCompleteEntityTaskComponent,
} from './LockCreatorComponents';
import { MergeComponent, PreventMergeOnEmitComponent } from './MergeComponents';
import { ProbabilityEmitComponent } from './ProbabilityEmitComponent';
import { ReduceTimerComponent } from './ReduceTimerComponent';
import {
  RemoveOnActivateComponent,
  RemoveOnEmitComponent,
  RemoveOnMergeNeighborComponent,
  RemoveOnResourceAmountComponent,
  RemoveOnTapComponent,
  RemoveOnTimerExpiredComponent,
  RemoveOnUnlockComponent,
  RemoveOnUnlockNeighborComponent,
} from './RemovalComponents';
import { RenderComponent } from './RenderComponent';
import {
  CollectResourceOnTapComponent,
  ReduceResourceOnEmitComponent,
  ResourceComponent,
} from './ResourceComponents';
import { SaleComponent, SaleOnDropComponent, SaleOrderComponent } from './SaleComponents';
import { SelectableEntityProbabilityComponent } from './SelectableEntityProbabilityComponent';
import { SelectionStateComponent } from './SelectionStateComponent';
import { StateComponent } from './StateComponent';
import { TaskCollectionComponent } from './TaskCollectionComponent';
import { TaskComponent } from './TaskComponent';
import { TaskPartComponent } from './TaskPartComponent';
import { TimerComponent } from './TimerComponent';
import { TutorialComponent } from './TutorialComponent';
import { TutorialTargetComponent } from './TutorialTargetComponent';
import { UnlockByResourceComponent } from './UnlockByResourceComponent';
import {
  ReduceUnlockByResourceComponent,
  UnlockByChargePartRestoreComponent,
  UnlockByResourceAmountComponent,
  UnlockByTimerComponent,
} from './UnlockComponents';
import {
  UpdateEntityProbabilityOnCreateComponent,
  UpdateEntityProbabilityOnEmitComponent,
  UpdateEntityProbabilityOnTaskCompleteComponent,
} from './UpdateEntityProbabilityComponents';
import { LevelComponent, OffsetComponent } from './ValueComponents';

/** The component classes of merge boards by key, for their `ComponentFactory`. */
export const boardComponents = {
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
  selectionState: SelectionStateComponent,
  selectableEntityProbability: SelectableEntityProbabilityComponent,
  removeOnUnlockNeighbor: RemoveOnUnlockNeighborComponent,
  metaTaskChangeEntity: MetaTaskChangeEntityComponent,
  updateEntityProbabilityOnTaskComplete: UpdateEntityProbabilityOnTaskCompleteComponent,
} satisfies ComponentClasses;
