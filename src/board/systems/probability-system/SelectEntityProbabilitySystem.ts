import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { TapSystem } from '../../input/TapSystem';
import { PipelineProcessSystem } from '../System';
import { getUpdatedEmit } from './setEmitProbabilities';

interface SelectRequest {
  cell: Cell;
  entity: Entity;
}

export interface EntityChoice extends SelectRequest {
  /** The types on offer. */
  entities: readonly string[];
  /** The type that the player has chosen before. */
  preselectEntity?: string;
}

/** Asks the player to choose what an entity will contain. */
export class SelectEntityProbabilitySystem extends PipelineProcessSystem {
  static readonly STATE_DO_SELECT_ENTITY_PROBABILITY = setState<SelectRequest>(
    Symbol('SelectEntityProbabilitySystem.STATE_DO_SELECT_ENTITY_PROBABILITY'),
  );
  static readonly STATE_SELECT_ENTITY_PROBABILITY = setState<EntityChoice>(
    Symbol('SelectEntityProbabilitySystem.STATE_SELECT_ENTITY_PROBABILITY'),
  );

  override process(): boolean {
    const request = this.world.getState(
      SelectEntityProbabilitySystem.STATE_DO_SELECT_ENTITY_PROBABILITY,
    )?.data;
    const offer = request?.entity.getEnabledComponent('selectableEntityProbability');
    const emit = request && getUpdatedEmit(request.entity, 'selectableEntityProbability');
    if (!offer || !emit) return false;

    const { cell, entity } = request;
    const [preselectEntity] = Object.keys(emit.entities);
    this.world.setState(SelectEntityProbabilitySystem.STATE_SELECT_ENTITY_PROBABILITY, {
      entities: offer.entities,
      preselectEntity,
      entity,
      cell,
    });
    return true;
  }
}

export class SelectEntityProbabilityOnTapSystem extends PipelineProcessSystem {
  override process(): boolean {
    const tap = this.world.getState(TapSystem.STATE_TAP)?.data;
    if (!tap?.entity.hasEnabledComponent('selectableEntityProbability')) return false;
    this.world.setState(SelectEntityProbabilitySystem.STATE_DO_SELECT_ENTITY_PROBABILITY, tap);
    return true;
  }
}

export class SelectEntityProbabilityInputHandler extends InputHandler {
  static readonly INPUT_TYPE_SELECT_ENTITY_PROBABILITY =
    'SelectEntityProbabilityInputHandler.INPUT_TYPE_SELECT_ENTITY_PROBABILITY';

  override handle({ type, data: { cell, entity } }: Input, _prev: Input | null, world: World): boolean {
    if (type !== SelectEntityProbabilityInputHandler.INPUT_TYPE_SELECT_ENTITY_PROBABILITY) return false;
    if (!cell || !entity?.hasEnabledComponent('selectableEntityProbability')) return false;
    world.setState(SelectEntityProbabilitySystem.STATE_DO_SELECT_ENTITY_PROBABILITY, { cell, entity });
    return true;
  }
}
