import type { Entity } from '#board/entities/Entity';
import type { EntityValidator } from '../MergeGame';

/** One that agrees is enough. */
export class CompositeEntityValidator implements EntityValidator {
  constructor(private readonly validators: readonly EntityValidator[]) {}

  validate(entity: Entity): boolean {
    return this.validators.some((validator) => validator.validate(entity));
  }
}

/** Lets the player touch what offers a choice, also while the rest of the board is dimmed. */
export class SelectableEntityProbabilityValidator implements EntityValidator {
  validate(entity: Entity): boolean {
    return entity.getComponent('selectableEntityProbability') !== null;
  }
}
