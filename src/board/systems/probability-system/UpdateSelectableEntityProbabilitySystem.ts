import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { PipelineProcessSystem } from '../System';
import { getUpdatedEmit, setEmitProbabilities } from './setEmitProbabilities';

/** Makes the type that the player has chosen the only candidate of the entity. */
export class UpdateSelectableEntityProbabilitySystem extends PipelineProcessSystem {
  static readonly STATE_DO_UPDATE_PROBABILITY = setState<{
    selectedProbability: string;
    entity: Entity;
    cell: Cell;
  }>(Symbol('UpdateSelectableEntityProbabilitySystem.STATE_UPDATE_PROBABILITY'));

  override process(): boolean {
    const choice = this.world.getState(
      UpdateSelectableEntityProbabilitySystem.STATE_DO_UPDATE_PROBABILITY,
    )?.data;
    if (!choice) return false;
    const { entity, selectedProbability: type } = choice;
    const candidate = entity.getEnabledComponent('selectableEntityProbability')?.getEntityProbability(type);
    const emit = getUpdatedEmit(entity, 'selectableEntityProbability');
    if (!candidate || !emit) return false;
    setEmitProbabilities(emit, { [type]: candidate });
    return true;
  }
}

export class UpdateSelectableEntityProbabilityInputHandler extends InputHandler {
  static readonly INPUT_TYPE_UPDATE_ENTITY_PROBABILITY =
    'UpdateSelectableEntityProbabilityInputHandler.INPUT_TYPE_UPDATE_ENTITY_PROBABILITY';

  override handle({ type, data }: Input, _prev: Input | null, world: World): boolean {
    const { cell, entity, selectedItem } = data;
    if (type !== UpdateSelectableEntityProbabilityInputHandler.INPUT_TYPE_UPDATE_ENTITY_PROBABILITY)
      return false;
    if (!cell || !entity || !selectedItem) return false;
    world.setState(UpdateSelectableEntityProbabilitySystem.STATE_DO_UPDATE_PROBABILITY, {
      selectedProbability: selectedItem,
      entity,
      cell,
    });
    return true;
  }
}
