import type { Entity } from '#board/entities/Entity';
import type { EntityValidator } from '../MergeGame';

/** One that agrees is enough. */
export class CompositeEntityValidator implements EntityValidator {
  readonly #validators: readonly EntityValidator[];

  constructor({ validators }: { validators: readonly EntityValidator[] }) {
    this.#validators = validators;
  }

  validate(entity: Entity): boolean {
    return this.#validators.some((validator) => validator.validate(entity));
  }
}
