import type { Entity } from '../../entities/Entity';
import type { EmitTrigger } from './EmitData';

export interface ValidationResult {
  code: symbol;
  data: object;
}

/** Can refuse an emit before anything has changed. */
export abstract class EmitValidator {
  static readonly VALIDATE_SUCCESS = Symbol('EmitValidator.VALIDATE_SUCCESS');

  /** `index` is the number of earlier emits of this pass that are not paid for yet. */
  validateEmit(_emitter: Entity, _trigger: EmitTrigger, _index: number): ValidationResult {
    return { code: EmitValidator.VALIDATE_SUCCESS, data: {} };
  }
}
