import { AutoInputSystem } from '#board/input/AutoInputSystem';
import { ChangeResourceInputHandler } from '#board/input/ChangeResourceInputHandler';
import { HoldInputHandler } from '#board/input/HoldInputHandler';
import { HoldInputSystem } from '#board/input/HoldInputSystem';
import { Input } from '#board/input/Input';
import { InputQueueSystem } from '#board/input/InputQueueSystem';
import { InputSystem } from '#board/input/InputSystem';
import { RawInputProducer } from '#board/input/RawInputProducer';
import {
  RemoveResetStateHandler,
  resetHold,
  ValidateErrorResetStateHandler,
} from '#board/input/ResetStateHandler';
import { TapInputHandler } from '#board/input/TapInputHandler';
import { TapSystem } from '#board/input/TapSystem';
import { ActivationEntitySystem } from '#board/systems/activation-system/ActivationEntitySystem';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { DragSystem } from '#board/systems/drag/DragSystem';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { EntityPoolInputHandler } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { UnlockByResourceAmountSystem } from '#board/systems/lock-system/UnlockByResourceAmountSystem';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { MergeDragHandler } from '#board/systems/merge-system/MergeDragHandler';
import { MergeSelectionProducer } from '#board/systems/merge-system/MergeSelectionProducer';
import { SelectEntityProbabilityInputHandler } from '#board/systems/probability-system/SelectEntityProbabilitySystem';
import { UpdateSelectableEntityProbabilityInputHandler } from '#board/systems/probability-system/UpdateSelectableEntityProbabilitySystem';
import { RemoveOnResourceAmountSystem } from '#board/systems/remove-system/RemoveOnResourceAmountSystem';
import { RemoveSystem } from '#board/systems/RemoveSystem';
import { SaleDragHandler } from '#board/systems/sale-system/SaleDragHandler';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { InputSelectionProducer } from '#board/systems/selection-system/InputSelectionProducer';
import { SelectionSystem } from '#board/systems/selection-system/SelectionSystem';
import { EntityTaskDragHandler } from '#board/systems/task-system/EntityTaskDragHandler';
import { EntityTaskInputHandler } from '#board/systems/task-system/EntityTaskInputHandler';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskInputHandler } from '#board/systems/task-system/TaskInputHandler';
import { CompleteTimerInputHandler } from '#board/systems/timer-system/CompleteTimerSystem';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { DI } from '#core/di/DI';
import { shared, system, type SystemEntry } from './BoardContext';

const world = shared('World');

/** The one door for all that the player does. */
export const inputSystem = DI.instance(InputSystem, {
  world,
  handlers: [
    DI.instance(EntityPoolInputHandler),
    DI.instance(UnlockByResourceInputHandler),
    // A tap stays open for the systems that select, drag and give hints.
    DI.instance(TapInputHandler, { strict: false, handleInput: false }),
    DI.instance(HoldInputHandler),
    DI.instance(TaskInputHandler),
    DI.instance(EntityTaskInputHandler),
    DI.instance(SaleInputHandler),
    DI.instance(InventoryInputHandler),
    DI.instance(SelectEntityProbabilityInputHandler),
    DI.instance(CompleteTimerInputHandler),
    DI.instance(UpdateSelectableEntityProbabilityInputHandler),
    DI.instance(ChangeResourceInputHandler, {
      states: [UnlockByResourceAmountSystem.STATE_DO_UNLOCK, RemoveOnResourceAmountSystem.STATE_DO_REMOVE],
    }),
    DI.instance(ActivationInputHandler),
  ],
});

/** What the player's hand does on the board. */
export const inputSystems: readonly SystemEntry[] = [
  [InputSystem.KEY, shared('InputSystem')],
  system(InputQueueSystem, { world, inputSystem: shared('InputSystem') }),
  system(AutoInputSystem, {
    world,
    // Touching the item anew selects it and brings what is said of it up to date.
    producers: [
      DI.instance(RawInputProducer, {
        states: [
          SaleSystem.STATE_UNDO_SALE,
          UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE,
          EntityTaskSystem.STATE_COMPLETE_TASK,
          EntityTaskSystem.STATE_COLLECT_TASK_PART,
          EntityTaskSystem.STATE_ADD_TASK_PART,
          ActivationEntitySystem.STATE_ACTIVATION,
        ],
      }),
    ],
  }),
  system(TapSystem, { world }),
  system(HoldInputSystem, {
    world,
    gameActionSystem: shared('GameActionSystem'),
    resetStates: [
      resetHold(TutorialSystem.STATE_START_TUTORIAL_STEP),
      resetHold(MergeHelpSystem.STATE_HELP_OFF),
      resetHold(RemoveSystem.STATE, new RemoveResetStateHandler()),
      resetHold(
        EmitSystem.STATE_VALIDATE_ERROR,
        new ValidateErrorResetStateHandler({
          checkEntityCodes: [EmitSystem.VALIDATE_ERROR_NO_TARGET_CELL, EmitSystem.VALIDATE_ERROR_NO_ENTITY],
        }),
      ),
    ],
  }),
  system(DragSystem, {
    world,
    handlers: [
      DI.instance(SaleDragHandler, { world }),
      DI.instance(EntityTaskDragHandler, { world, entityTaskSystem: shared('EntityTaskSystem') }),
      DI.instance(MergeDragHandler, { world, mergeSystem: shared('MergeSystem') }),
    ],
  }),
  system(SelectionSystem, {
    world,
    producers: [
      DI.instance(MergeSelectionProducer),
      DI.instance(InputSelectionProducer, {
        permanent: true,
        inputTypes: [Input.TYPE_RAW, Input.TYPE_DROP],
      }),
    ],
  }),
];
