import type { Entity } from '../../entities/Entity';
import type { EmitTrigger } from './EmitData';
import { EmitSystem } from './EmitSystem';
import { EmitValidator, type ValidationResult } from './EmitValidator';

/** Refuses an emit when the charge of the emitter is used up. */
export class ChargeEmitValidator extends EmitValidator {
  override validateEmit(emitter: Entity, trigger: EmitTrigger, index: number): ValidationResult {
    const charge = emitter.getEnabledComponent('charge');
    if (!charge || charge.currentPartCount > index) return super.validateEmit(emitter, trigger, index);
    return { code: EmitSystem.VALIDATE_ERROR_MAX_EMIT_COUNT, data: {} };
  }
}
