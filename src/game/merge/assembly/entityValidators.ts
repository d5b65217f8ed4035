import type { Entity } from '#board/entities/Entity';
import type { EntityValidator } from '../MergeGame';

/** Accepts what any of its validators accepts. */
export class CompositeEntityValidator implements EntityValidator {
  constructor(private readonly validators: readonly EntityValidator[]) {}

  validate(entity: Entity): boolean {
    return this.validators.some((validator) => validator.validate(entity));
  }
}

/** Accepts items that offer a choice, so that they can be touched while a backdrop covers the board. */
export class SelectableEntityProbabilityValidator implements EntityValidator {
  validate(entity: Entity): boolean {
    return entity.getComponent('selectableEntityProbability') !== null;
  }
}
