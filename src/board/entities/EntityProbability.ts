import type { EntityOptions } from './EntityFactory';

/** One candidate of a random choice, as configurations and saved boards hold it. */
export interface ProbabilityRecord {
  /** How many more times it can be drawn. Without a whole number here, there is no limit. */
  amount?: number;
  probability?: number;
  /** The options with which the entity is created. */
  options?: EntityOptions;
}

/** Candidates by entity type. */
export type ProbabilityTable = Record<string, ProbabilityRecord>;

/** One candidate of a random choice, with its weight and the amount that is left. */
export class EntityProbability implements ProbabilityRecord {
  amount: number;
  probability: number;
  readonly options: EntityOptions;

  constructor({ amount, probability = 1, options = {} }: ProbabilityRecord = {}) {
    this.amount = isWhole(amount) ? amount : Infinity;
    this.probability = probability;
    this.options = options;
  }

  get isLimited(): boolean {
    return isWhole(this.amount);
  }

  toJSON(): ProbabilityRecord {
    return {
      ...(this.isLimited && { amount: this.amount }),
      probability: this.probability,
      ...(Object.keys(this.options).length > 0 && { options: this.options }),
    };
  }
}

const isWhole = (amount: unknown): amount is number => Number.isInteger(amount);
