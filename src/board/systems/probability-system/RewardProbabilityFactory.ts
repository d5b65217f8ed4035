import type { ProbabilityRecord, ProbabilityTable } from '../../entities/EntityProbability';

export interface RewardProbabilityFactoryOptions {
  /** What the game gives in place of a type by now; null when it still gives the type itself. */
  getReplacement: (type: string) => string | null;
}

/** Makes one list of candidates out of several. */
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

/** What the first record leaves open stays open. */
const add = (
  known: ProbabilityRecord,
  { amount, probability = 1 }: ProbabilityRecord,
): ProbabilityRecord => ({
  ...known,
  ...(known.amount !== undefined && { amount: known.amount + (amount ?? Infinity) }),
  ...(known.probability !== undefined && { probability: known.probability + probability }),
});
