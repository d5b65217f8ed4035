import type { StateName } from '#board/entities/State';
import type { InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import type { EmitRefusal } from '#board/systems/emit-system/EmitData';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { ResourceEmitValidator } from '#board/systems/emit-system/ResourceEmitValidator';
import { atOnce, type ReactionTable, relay } from '#board/systems/game-action/reaction';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { SelectEntityProbabilitySystem } from '#board/systems/probability-system/SelectEntityProbabilitySystem';
import { UpdateSelectableEntityProbabilityInputHandler } from '#board/systems/probability-system/UpdateSelectableEntityProbabilitySystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { ActionName, Told } from '#framework/actions/ActionNames';

export interface BoardApplication {
  readonly eventEmitter: EventEmitter;
  runAction<Name extends ActionName>(name: Name, ...told: Told<Name>): void;
  /** Sends an input to the board. */
  input(type: InputType, data: InputData): void;
}

/** World states that are announced on the application's emitter, under the same names. */
const relayed: readonly StateName[] = [
  EmitSystem.STATE_VALIDATE_ERROR,
  UnlockByResourceSystem.STATE_NO_RESOURCE,
  EntityTaskSystem.STATE_CREATE_TASKS,
  EntityTaskSystem.STATE_COMPLETE_TASK,
  UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE,
  TaskSystem.STATE_COMPLETE_TASK,
];

const lacksEnergy = ({ code, data }: EmitRefusal): boolean =>
  code === ResourceEmitValidator.VALIDATE_ERROR_NO_RESOURCE &&
  data !== undefined &&
  'resource' in data &&
  data.resource === 'resources/energy';

/** Reactions outside of the board: events and actions. They start during the pass, before any animation. */
export function applicationReactions({ eventEmitter, runAction, input }: BoardApplication): ReactionTable {
  const { INPUT_TYPE_UPDATE_ENTITY_PROBABILITY } = UpdateSelectableEntityProbabilityInputHandler;
  return [
    relayed.map((state) => relay(state, eventEmitter)),
    [
      atOnce(UnlockByResourceSystem.STATE_NO_RESOURCE, () => runAction('NoCrystall')),
      // Correct the counter. The coins of the sale may still be flying to it, and are subtracted already.
      atOnce(SaleSystem.STATE_UNDO_SALE, () => runAction('SyncUserItem')),
      atOnce(EmitSystem.STATE_VALIDATE_ERROR, (refusals) => {
        if (refusals.some(lacksEnergy)) runAction('DoShowSpecialEnergyOfferWindow');
      }),
      atOnce(SelectEntityProbabilitySystem.STATE_SELECT_ENTITY_PROBABILITY, (choices) => {
        for (const choice of choices) {
          const { cell, entity } = choice;
          runAction('ShowSelectItemWindowAction', {
            choice,
            select: (selectedItem: string) =>
              input(INPUT_TYPE_UPDATE_ENTITY_PROBABILITY, { cell, entity, selectedItem }),
            confirm: () => input(ActivationInputHandler.INPUT_TYPE_ACTIVATE, { cell, entity }),
          });
        }
      }),
    ],
  ];
}
