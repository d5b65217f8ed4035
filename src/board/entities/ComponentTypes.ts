import type { ActivationComponent, UniqueActivationComponent } from '../components/ActivationComponents';
import type { AnimationComponent } from '../components/AnimationComponent';
import type { MetaTaskChangeEntityComponent } from '../components/ChangeEntityComponents';
import type { ChargeComponent } from '../components/ChargeComponent';
import type {
  EmitAutoComponent,
  EmitOnMergeComponent,
  EmitOnRemoveComponent,
  EmitOnTapComponent,
  EmitWithProbabilityOnMergeComponent,
} from '../components/EmitComponents';
import type { EntityProbabilityComponent } from '../components/EntityProbabilityComponent';
import type { EntityProbabilityPresetComponent } from '../components/EntityProbabilityPresetComponent';
import type { GridComponent } from '../components/GridComponent';
import type { HelpComponent } from '../components/HelpComponent';
import type { HoldInputComponent } from '../components/HoldInputComponent';
import type { InactiveTimerComponent } from '../components/InactiveTimerComponent';
import type { InputComponent } from '../components/InputComponent';
import type { InputQueueComponent } from '../components/InputQueueComponent';
import type {
  DragComponent,
  HoldComponent,
  InventoryItemComponent,
  MoveOnDropComponent,
  SelectionComponent,
  TapComponent,
  UndoSaleOnTapComponent,
} from '../components/InteractionComponents';
import type {
  EntityComponentSetComponent,
  EntityCountLimitComponent,
  EntityPoolComponent,
} from '../components/LevelDataComponents';
import type { LockComponent } from '../components/LockComponent';
import type {
  LockOnActivateComponent,
  LockOnChargeSpendComponent,
  LockOnCompleteEntityTaskComponent,
  LockOnEmitComponent,
} from '../components/LockCreatorComponents';
import type { MergeComponent, PreventMergeOnEmitComponent } from '../components/MergeComponents';
import type { ProbabilityEmitComponent } from '../components/ProbabilityEmitComponent';
import type { ReduceTimerComponent } from '../components/ReduceTimerComponent';
import type {
  RemoveOnActivateComponent,
  RemoveOnEmitComponent,
  RemoveOnMergeNeighborComponent,
  RemoveOnResourceAmountComponent,
  RemoveOnTapComponent,
  RemoveOnTimerExpiredComponent,
  RemoveOnUnlockComponent,
  RemoveOnUnlockNeighborComponent,
} from '../components/RemovalComponents';
import type { RenderComponent } from '../components/RenderComponent';
import type {
  CollectResourceOnTapComponent,
  ReduceResourceOnEmitComponent,
  ResourceComponent,
} from '../components/ResourceComponents';
import type { SaleComponent, SaleOnDropComponent, SaleOrderComponent } from '../components/SaleComponents';
import type { SelectableEntityProbabilityComponent } from '../components/SelectableEntityProbabilityComponent';
import type { SelectionStateComponent } from '../components/SelectionStateComponent';
import type { SizeComponent } from '../components/SizeComponent';
import type { StateComponent } from '../components/StateComponent';
import type { TaskCollectionComponent } from '../components/TaskCollectionComponent';
import type { TaskComponent } from '../components/TaskComponent';
import type { TaskPartComponent } from '../components/TaskPartComponent';
import type { TimerComponent } from '../components/TimerComponent';
import type { TutorialComponent } from '../components/TutorialComponent';
import type { TutorialTargetComponent } from '../components/TutorialTargetComponent';
import type { UnlockByEntityComponent } from '../components/UnlockByEntityComponent';
import type { UnlockByResourceComponent } from '../components/UnlockByResourceComponent';
import type {
  ReduceUnlockByResourceComponent,
  UnlockByChargePartRestoreComponent,
  UnlockByResourceAmountComponent,
  UnlockByTimerComponent,
} from '../components/UnlockComponents';
import type {
  UpdateEntityProbabilityOnCreateComponent,
  UpdateEntityProbabilityOnEmitComponent,
  UpdateEntityProbabilityOnTaskCompleteComponent,
} from '../components/UpdateEntityProbabilityComponents';
import type { LevelComponent, OffsetComponent } from '../components/ValueComponents';

/** Which class stands under which key on an entity. A registry of components is checked against this table. */
export interface ComponentTypes {
  activation: ActivationComponent;
  animation: AnimationComponent;
  charge: ChargeComponent;
  collectResourceOnTap: CollectResourceOnTapComponent;
  drag: DragComponent;
  emitAuto: EmitAutoComponent;
  emitOnMerge: EmitOnMergeComponent;
  emitOnRemove: EmitOnRemoveComponent;
  emitOnTap: EmitOnTapComponent;
  emitWithProbabilityOnMerge: EmitWithProbabilityOnMergeComponent;
  entityComponentSet: EntityComponentSetComponent;
  entityCountLimit: EntityCountLimitComponent;
  entityPool: EntityPoolComponent;
  entityProbability: EntityProbabilityComponent;
  entityProbabilityPreset: EntityProbabilityPresetComponent;
  help: HelpComponent;
  hold: HoldComponent;
  holdInput: HoldInputComponent;
  inactiveTimer: InactiveTimerComponent;
  input: InputComponent;
  inputQueue: InputQueueComponent;
  inventoryItem: InventoryItemComponent;
  level: LevelComponent;
  lock: LockComponent;
  lockOnActivate: LockOnActivateComponent;
  lockOnChargeSpend: LockOnChargeSpendComponent;
  lockOnCompleteEntityTask: LockOnCompleteEntityTaskComponent;
  lockOnEmit: LockOnEmitComponent;
  merge: MergeComponent;
  metaTaskChangeEntity: MetaTaskChangeEntityComponent;
  moveOnDrop: MoveOnDropComponent;
  offset: OffsetComponent;
  preventMergeOnEmit: PreventMergeOnEmitComponent;
  probabilityEmit: ProbabilityEmitComponent;
  reduceResourceOnEmit: ReduceResourceOnEmitComponent;
  reduceTimer: ReduceTimerComponent;
  reduceUnlockByResource: ReduceUnlockByResourceComponent;
  removeOnActivate: RemoveOnActivateComponent;
  removeOnEmit: RemoveOnEmitComponent;
  removeOnMergeNeighbor: RemoveOnMergeNeighborComponent;
  removeOnResourceAmount: RemoveOnResourceAmountComponent;
  removeOnTap: RemoveOnTapComponent;
  removeOnTimerExpired: RemoveOnTimerExpiredComponent;
  removeOnUnlock: RemoveOnUnlockComponent;
  removeOnUnlockNeighbor: RemoveOnUnlockNeighborComponent;
  render: RenderComponent;
  resource: ResourceComponent;
  sale: SaleComponent;
  saleOnDrop: SaleOnDropComponent;
  saleOrder: SaleOrderComponent;
  selectableEntityProbability: SelectableEntityProbabilityComponent;
  selection: SelectionComponent;
  selectionState: SelectionStateComponent;
  size: SizeComponent;
  state: StateComponent;
  tap: TapComponent;
  task: TaskComponent;
  taskPart: TaskPartComponent;
  tasks: TaskCollectionComponent;
  tiles: GridComponent;
  timer: TimerComponent;
  tutorial: TutorialComponent;
  tutorialTarget: TutorialTargetComponent;
  undoSaleOnTap: UndoSaleOnTapComponent;
  uniqueActivation: UniqueActivationComponent;
  unlockByChargePartRestore: UnlockByChargePartRestoreComponent;
  unlockByEntity: UnlockByEntityComponent;
  unlockByResource: UnlockByResourceComponent;
  unlockByResourceAmount: UnlockByResourceAmountComponent;
  unlockByTimer: UnlockByTimerComponent;
  updateEntityProbabilityOnCreate: UpdateEntityProbabilityOnCreateComponent;
  updateEntityProbabilityOnEmit: UpdateEntityProbabilityOnEmitComponent;
  updateEntityProbabilityOnTaskComplete: UpdateEntityProbabilityOnTaskCompleteComponent;
}

export type ComponentKey = keyof ComponentTypes;
