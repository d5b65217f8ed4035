import type { World } from '#board/entities/World';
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
import type { GameActionSystem } from '#board/systems/game-action/GameActionSystem';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { LockSystem } from '#board/systems/lock-system/LockSystem';
import { UnlockByResourceAmountSystem } from '#board/systems/lock-system/UnlockByResourceAmountSystem';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { MergeDragHandler } from '#board/systems/merge-system/MergeDragHandler';
import { MergeSelectionProducer } from '#board/systems/merge-system/MergeSelectionProducer';
import type { MergeSystem } from '#board/systems/merge-system/MergeSystem';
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

export interface InputSystemsOptions {
  world: World;
  mergeSystem: MergeSystem;
  entityTaskSystem: EntityTaskSystem;
  gameActionSystem: GameActionSystem;
}

/** Systems that turn the player's input into world states for the other systems. */
export function createInputSystems({
  world,
  mergeSystem,
  entityTaskSystem,
  gameActionSystem,
}: InputSystemsOptions) {
  const inputSystem = new InputSystem({
    world,
    handlers: [
      new EntityPoolInputHandler(),
      new UnlockByResourceInputHandler(),
      // Does not mark the input as handled: the same touch also selects the item.
      new TapInputHandler({ strict: false, handleInput: false }),
      new HoldInputHandler(),
      new TaskInputHandler(),
      new EntityTaskInputHandler(),
      new SaleInputHandler(),
      new InventoryInputHandler(),
      new SelectEntityProbabilityInputHandler(),
      new CompleteTimerInputHandler(),
      new UpdateSelectableEntityProbabilityInputHandler(),
      new ChangeResourceInputHandler({
        states: [UnlockByResourceAmountSystem.STATE_DO_UNLOCK, RemoveOnResourceAmountSystem.STATE_DO_REMOVE],
      }),
      new ActivationInputHandler(),
    ],
  });

  return {
    input: inputSystem,
    inputQueue: new InputQueueSystem({ world, inputSystem }),
    autoInput: new AutoInputSystem({
      world,
      // After these states the item is touched again, which selects it and updates the info panel.
      producers: [
        new RawInputProducer({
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
    tap: new TapSystem({ world }),
    holdInput: new HoldInputSystem({
      world,
      gameActionSystem,
      resetStates: [
        resetHold(TutorialSystem.STATE_START_TUTORIAL_STEP),
        resetHold(MergeHelpSystem.STATE_HELP_OFF),
        resetHold(RemoveSystem.STATE, new RemoveResetStateHandler()),
        resetHold(LockSystem.STATE_LOCK, new RemoveResetStateHandler()),
        resetHold(
          EmitSystem.STATE_VALIDATE_ERROR,
          new ValidateErrorResetStateHandler({
            checkEntityCodes: [EmitSystem.VALIDATE_ERROR_NO_TARGET_CELL, EmitSystem.VALIDATE_ERROR_NO_ENTITY],
          }),
        ),
      ],
    }),
    drag: new DragSystem({
      world,
      handlers: [
        new SaleDragHandler({ world }),
        new EntityTaskDragHandler({ world, entityTaskSystem }),
        new MergeDragHandler({ world, mergeSystem }),
      ],
    }),
    selection: new SelectionSystem({
      world,
      producers: [
        new MergeSelectionProducer(),
        new InputSelectionProducer({ permanent: true, inputTypes: [Input.TYPE_RAW, Input.TYPE_DROP] }),
      ],
    }),
  };
}
