import type { ProbabilityRecord, ProbabilityTable } from '../../entities/EntityProbability';

export interface RewardProbabilityFactoryOptions {
  /** Returns the type that the game now gives in place of the given one, or null when that is unchanged. */
  getReplacement: (type: string) => string | null;
}

/** Merges several lists of candidates into one. */
export class RewardProbabilityFactory {
  readonly #getReplacement: RewardProbabilityFactoryOptions['getReplacement'];

  constructor({ getReplacement }: RewardProbabilityFactoryOptions) {
    this.#getReplacement = getReplacement;
  }

  create(tables: readonly Readonly<ProbabilityTable>[]): ProbabilityTable {
    const result: ProbabilityTable = {};
    for (const [type, record] of tables.flatMap((table) => Object.entries(table))) {
      const target = this.#getReplacement(type) ?? type;
      const known = result[target];
      result[target] = known ? add(known, record) : { ...record };
    }
    return result;
  }
}

/** Adds up two records of the same type. A field that the first one leaves out stays out. */
const add = (
  known: ProbabilityRecord,
  { amount, probability = 1 }: ProbabilityRecord,
): ProbabilityRecord => ({
  ...known,
  ...(known.amount !== undefined && { amount: known.amount + (amount ?? Infinity) }),
  ...(known.probability !== undefined && { probability: known.probability + probability }),
});
