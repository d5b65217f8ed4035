import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { World } from '#board/entities/World';
import { ChangeResourceInputHandler } from '#board/input/ChangeResourceInputHandler';
import { Input, type InputType } from '#board/input/Input';
import { InputSystem } from '#board/input/InputSystem';
import { EntityPoolInputHandler } from '#board/systems/entity-pool-system/EntityPoolSystem';
import type { AnimationGroups } from '#board/systems/game-action/GameActionBuilder';
import { type ReactionTable, reactionToAny } from '#board/systems/game-action/reaction';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import { RemoveOnEmitSystem } from '#board/systems/remove-system/RemoveOnEmitSystem';
import { CollectResourceSystem } from '#board/systems/resource-system/CollectResourceSystem';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { TaskInputHandler } from '#board/systems/task-system/TaskInputHandler';
import { CompleteTimerSystem } from '#board/systems/timer-system/CompleteTimerSystem';
import { TimerSystem } from '#board/systems/timer-system/TimerSystem';
import { type EntityInfoStateData, readInput } from './EntityInfoState';

export type ShowEntityInfo = (data: EntityInfoStateData) => void;

/** The inputs after which the panel is updated. */
const updateInputs: readonly InputType[] = [
  Input.TYPE_RAW,
  Input.TYPE_DRAG_START,
  Input.TYPE_DROP,
  Input.TYPE_HOLD_END,
  SaleInputHandler.INPUT_TYPE_SALE,
  InventoryInputHandler.INPUT_TYPE_GET_ITEM,
  InventoryInputHandler.INPUT_TYPE_ADD_ITEM,
  ChangeResourceInputHandler.INPUT_TYPE,
  TaskInputHandler.INPUT_TYPE,
  EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY,
  UnlockByResourceInputHandler.INPUT_TYPE,
];

/** After these states, the selected item is no longer on the board, so the panel is cleared. */
const resetStates = [
  CollectResourceSystem.STATE_COLLECT_RESOURCE,
  RemoveOnEmitSystem.STATE_REMOVE_ON_EMIT,
  InventorySystem.STATE_NO_ADD_ITEM,
  InventorySystem.STATE_ADD_ITEM,
  CompleteTimerSystem.STATE_COMPLETE_TIMER,
] as const;

const nothing: EntityInfoStateData = { input: '' };

/**
 * Updates the info panel for the selected item. The data are read at once, and shown when the earlier animations of the
 * item have ended.
 */
class EntityInfoBuilder {
  constructor(
    private readonly world: World,
    private readonly show: ShowEntityInfo,
  ) {}

  readonly build = (): AnimationGroups => {
    const data = this.world.hasState(resetStates) ? nothing : this.#readWorld();
    return data ? [[{ target: data.entity, animation: new FunctionAnimation(() => this.show(data)) }]] : [];
  };

  #readWorld(): EntityInfoStateData | null {
    const currentInput = this.world.getComponent('input')?.currentInput;
    if (!currentInput || !updateInputs.includes(currentInput.type)) return null;
    const selection = this.world.getComponent('selectionState')?.currentState;
    // A touched box has a hint, although it cannot be selected. Any other item may have got into the cell after the touch.
    const isFixed = currentInput.data.entity?.hasEnabledComponent('selection') === false;
    return {
      ...(selection?.entity || isFixed ? readInput(currentInput, selection) : { input: currentInput.type }),
      sold: this.world.getComponent('saleOrder')?.order?.entity,
    };
  }
}

/** Returns the reactions that update the panel. */
export function entityInfoReactions(world: World, show: ShowEntityInfo): ReactionTable[number] {
  show(nothing);
  const { build } = new EntityInfoBuilder(world, show);
  return [reactionToAny([InputSystem.STATE, TimerSystem.STATE_TICK, ...resetStates], build)];
}
