import type { EntityOptions } from './EntityFactory';

/** What a config or a save says of one candidate of a random choice. */
export interface ProbabilityRecord {
  /** How many more times it may be picked; anything but a whole number means without end. */
  amount?: number;
  probability?: number;
  /** For the making of the picked entity. */
  options?: EntityOptions;
}

/** Candidates by entity type. */
export type ProbabilityTable = Record<string, ProbabilityRecord>;

/** One weighted candidate of a random choice. */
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
