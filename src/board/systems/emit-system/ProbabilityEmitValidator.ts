import type { Random } from '#core/random/Random';
import type { Entity } from '../../entities/Entity';
import type { EmitTrigger } from './EmitData';
import { EmitValidator, type ValidationResult } from './EmitValidator';

/** Allows an emit with the probability that the emitter has for it. */
export class ProbabilityEmitValidator extends EmitValidator {
  static readonly VALIDATE_ERROR = Symbol('ProbabilityEmitValidator.VALIDATE_ERROR');
  static readonly MIN_RANDOM_INTEGER = 0;
  static readonly MAX_RANDOM_INTEGER = 100;

  readonly #random: Random;

  constructor({ random }: { random: Random }) {
    super();
    this.#random = random;
  }

  override validateEmit(emitter: Entity, trigger: EmitTrigger, index: number): ValidationResult {
    const percentage = emitter.getEnabledComponent('probabilityEmit')?.probabilities[trigger];
    if (percentage && percentage < this.#roll())
      return { code: ProbabilityEmitValidator.VALIDATE_ERROR, data: {} };
    return super.validateEmit(emitter, trigger, index);
  }

  #roll(): number {
    const { MIN_RANDOM_INTEGER, MAX_RANDOM_INTEGER } = ProbabilityEmitValidator;
    return this.#random.getInteger(MIN_RANDOM_INTEGER, MAX_RANDOM_INTEGER);
  }
}
