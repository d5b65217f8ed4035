import { AutoInputSystem } from '#board/input/AutoInputSystem';
import { HoldInputSystem } from '#board/input/HoldInputSystem';
import { InputQueueSystem } from '#board/input/InputQueueSystem';
import { TapSystem } from '#board/input/TapSystem';
import { ActivationEntitySystem } from '#board/systems/activation-system/ActivationEntitySystem';
import { ChangeEntitySystem } from '#board/systems/change-entity-system/ChangeEntitySystem';
import { RemoveOnChangeEntitySystem } from '#board/systems/change-entity-system/RemoveOnChangeEntitySystem';
import { ChargeRestoreOnResetSystem } from '#board/systems/charge-system/ChargeRestoreOnResetSystem';
import { ChargeRestoreOnTimerExpiredSystem } from '#board/systems/charge-system/ChargeRestoreOnTimerExpiredSystem';
import { ChargeRestoreOnUnlockByResourceSystem } from '#board/systems/charge-system/ChargeRestoreOnUnlockByResourceSystem';
import { ChargeSystem } from '#board/systems/charge-system/ChargeSystem';
import { CleanStateSystem } from '#board/systems/CleanStateSystem';
import { DestroySystem } from '#board/systems/DestroySystem';
import { DragSystem } from '#board/systems/drag/DragSystem';
import { EmitAutoSystem } from '#board/systems/emit-system/EmitAutoSystem';
import {
  EmitOnMergeSystem,
  EmitWithProbabilityOnMergeSystem,
} from '#board/systems/emit-system/EmitOnMergeSystem';
import { EmitOnRemoveSystem } from '#board/systems/emit-system/EmitOnRemoveSystem';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { EntityPoolSystem } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { GameActionSystem } from '#board/systems/game-action/GameActionSystem';
import { InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { ReplaceInventorySystem } from '#board/systems/inventory-system/ReplaceInventorySystem';
import { LockOnActivateSystem } from '#board/systems/lock-system/LockOnActivateSystem';
import { LockOnChargeSpendSystem } from '#board/systems/lock-system/LockOnChargeSpendSystem';
import { LockOnCompleteEntityTaskSystem } from '#board/systems/lock-system/LockOnCompleteEntityTaskSystem';
import { LockOnEmitSystem } from '#board/systems/lock-system/LockOnEmitSystem';
import { LockSystem } from '#board/systems/lock-system/LockSystem';
import { UnlockByChargePartRestoreSystem } from '#board/systems/lock-system/UnlockByChargePartRestoreSystem';
import { UnlockByResourceAmountSystem } from '#board/systems/lock-system/UnlockByResourceAmountSystem';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { UnlockByTimerSystem } from '#board/systems/lock-system/UnlockByTimerSystem';
import { InactiveTimerSystem } from '#board/systems/merge-help-system/InactiveTimerSystem';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import { PopUpMessageSystem } from '#board/systems/pop-up-message-system/PopUpMessageSystem';
import { OnCreateUpdateEntityProbabilitySystem } from '#board/systems/probability-system/OnCreateUpdateEntityProbabilitySystem';
import { OnEmitUpdateEntityProbabilityByTaskSystem } from '#board/systems/probability-system/OnEmitUpdateEntityProbabilityByTaskSystem';
import {
  SelectEntityProbabilityOnTapSystem,
  SelectEntityProbabilitySystem,
} from '#board/systems/probability-system/SelectEntityProbabilitySystem';
import { UpdateEmitEntityProbabilitySystem } from '#board/systems/probability-system/UpdateEmitEntityProbabilitySystem';
import { UpdateSelectableEntityProbabilitySystem } from '#board/systems/probability-system/UpdateSelectableEntityProbabilitySystem';
import { RemoveByTimerExpiredSystem } from '#board/systems/remove-system/RemoveByTimerExpiredSystem';
import { RemoveOnActivateSystem } from '#board/systems/remove-system/RemoveOnActivateSystem';
import { RemoveOnChargeSpendSystem } from '#board/systems/remove-system/RemoveOnChargeSpendSystem';
import { RemoveOnEmitSystem } from '#board/systems/remove-system/RemoveOnEmitSystem';
import { RemoveOnMergeNeighborSystem } from '#board/systems/remove-system/RemoveOnMergeNeighborSystem';
import { RemoveOnResourceAmountSystem } from '#board/systems/remove-system/RemoveOnResourceAmountSystem';
import { RemoveOnTapSystem } from '#board/systems/remove-system/RemoveOnTapSystem';
import { RemoveOnUnlockNeighborSystem } from '#board/systems/remove-system/RemoveOnUnlockNeighborSystem';
import { RemoveOnUnlockSystem } from '#board/systems/remove-system/RemoveOnUnlockSystem';
import { RenderSystem } from '#board/systems/render-system/RenderSystem';
import { OnTapCollectResourceSystem } from '#board/systems/resource-system/CollectResourceSystem';
import { OnEmitReduceResourceSystem } from '#board/systems/resource-system/ReduceResourceSystem';
import { ResetSaleOrderSystem } from '#board/systems/sale-system/ResetSaleOrderSystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { UndoSaleOnTapSystem } from '#board/systems/sale-system/UndoSaleOnTapSystem';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { SyncStateSystem } from '#board/systems/sync-state-system/SyncStateSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { UpdateEntityTaskSystem } from '#board/systems/task-system/UpdateEntityTaskSystem';
import { CompleteTimerSystem } from '#board/systems/timer-system/CompleteTimerSystem';
import { OnLockUpdateTimerByTaskSystem } from '#board/systems/timer-system/OnLockUpdateTimerByTaskSystem';
import { OnLockUpdateUnlockResourceByTaskSystem } from '#board/systems/timer-system/OnLockUpdateUnlockResourceByTaskSystem';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';

/**
 * The order in which the systems hear of each other: a state is answered by those after the one that said it, and
 * forgotten at the end of the pass. Locks and activations are seen to twice, before and after what emits.
 */
export const boardPipeline = [
  InputQueueSystem,
  CompleteTimerSystem,
  UnlockByResourceSystem,
  UnlockByTimerSystem,
  TapSystem,
  SelectEntityProbabilityOnTapSystem,
  SelectEntityProbabilitySystem,
  UpdateSelectableEntityProbabilitySystem,
  MergeHelpSystem,
  DragSystem,
  MergeSystem,
  EmitOnMergeSystem,
  EmitWithProbabilityOnMergeSystem,
  RemoveOnMergeNeighborSystem,
  RemoveOnUnlockNeighborSystem,
  LockSystem,
  ChargeRestoreOnResetSystem,
  ChargeRestoreOnTimerExpiredSystem,
  ChargeRestoreOnUnlockByResourceSystem,
  UnlockByChargePartRestoreSystem,
  UnlockByResourceAmountSystem,
  RemoveOnResourceAmountSystem,
  RemoveOnTapSystem,
  EmitSystem,
  EmitAutoSystem,
  ChargeSystem,
  OnEmitReduceResourceSystem,
  RemoveByTimerExpiredSystem,
  OnTapCollectResourceSystem,
  RemoveOnChargeSpendSystem,
  RemoveOnUnlockSystem,
  RemoveOnEmitSystem,
  ActivationEntitySystem,
  LockOnActivateSystem,
  RemoveOnActivateSystem,
  EmitOnRemoveSystem,
  LockSystem,
  LockOnEmitSystem,
  LockOnChargeSpendSystem,
  ResetSaleOrderSystem,
  UndoSaleOnTapSystem,
  EntityPoolSystem,
  OnCreateUpdateEntityProbabilitySystem,
  SelectionSystem,
  InventorySystem,
  SaleSystem,
  EntityTaskSystem,
  TaskSystem,
  ChangeEntitySystem,
  ReplaceInventorySystem,
  UpdateEmitEntityProbabilitySystem,
  RemoveOnChangeEntitySystem,
  UpdateEntityTaskSystem,
  TutorialSystem,
  HoldInputSystem,
  LockOnCompleteEntityTaskSystem,
  OnLockUpdateUnlockResourceByTaskSystem,
  OnEmitUpdateEntityProbabilityByTaskSystem,
  OnLockUpdateTimerByTaskSystem,
  AutoInputSystem,
  PopUpMessageSystem,
  InactiveTimerSystem,
  RenderSystem,
  GameActionSystem,
  DestroySystem,
  SyncStateSystem,
  ActivationEntitySystem,
  CleanStateSystem,
].map(({ KEY }) => KEY);
