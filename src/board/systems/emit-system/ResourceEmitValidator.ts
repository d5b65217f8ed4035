import type { Entity } from '../../entities/Entity';
import type { ResourceAdapter } from '../ResourceAdapter';
import type { EmitTrigger } from './EmitData';
import { EmitValidator, type ValidationResult } from './EmitValidator';

/** Refuses an emit that the player cannot pay for. */
export class ResourceEmitValidator extends EmitValidator {
  static readonly VALIDATE_ERROR_NO_RESOURCE = Symbol('ResourceEmitValidator.VALIDATE_ERROR_NO_RESOURCE');

  readonly #resourceAdapter: ResourceAdapter;

  constructor({ resourceAdapter }: { resourceAdapter: ResourceAdapter }) {
    super();
    this.#resourceAdapter = resourceAdapter;
  }

  override validateEmit(emitter: Entity, trigger: EmitTrigger, index: number): ValidationResult {
    const cost = emitter.getEnabledComponent('reduceResourceOnEmit');
    if (!cost || cost.amount * (index + 1) <= this.#resourceAdapter.get(cost.type))
      return super.validateEmit(emitter, trigger, index);
    return {
      code: ResourceEmitValidator.VALIDATE_ERROR_NO_RESOURCE,
      data: { resource: cost.type, amount: cost.amount },
    };
  }
}
