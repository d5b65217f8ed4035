import type { ItemCatalogue } from '../configs/merge/itemFamilies';
import type { GeneratorConfig } from './entityTemplates';
import { getEntityInfo } from './getEntityInfo';

/** The player regains one energy in this time, so waiting for a generator is worth as much. */
const SECONDS_PER_ENERGY = 120;

/**
 * What one item of each type costs a player who has these generators and wants nothing else of what they give:
 * energy for taps, or the wait for the charge where that takes longer. Two items make one of the next level; a
 * generator that is used up is paid for by what it gives. Types that cannot be had in this way are missing.
 */
export const energyCosts = (catalogue: ItemCatalogue, generators: Iterable<string>) =>
  itemCosts(catalogue, generators, energyOfTap);

/** The same in full charges of the generators: a player has to come back for each. */
export const chargeCosts = (catalogue: ItemCatalogue, generators: Iterable<string>) =>
  itemCosts(catalogue, generators, ({ maxGenerationCount = Infinity, maxGenerationCountToRemove }) =>
    maxGenerationCountToRemove ? 0 : 1 / maxGenerationCount,
  );

function itemCosts(
  catalogue: ItemCatalogue,
  generators: Iterable<string>,
  costOfTap: (generator: GeneratorConfig) => number,
): ReadonlyMap<string, number> {
  const costs = new Map<string, number>();

  const learn = (type: string, cost: number): void => {
    if (cost >= (costs.get(type) ?? Infinity)) return;
    costs.set(type, cost);
    const { mergeIn, generator, generateOnRemove = {} } = catalogue[type]!;
    if (mergeIn) learn(mergeIn, 2 * cost);
    if (generator?.maxGenerationCountToRemove)
      emitFrom(generator, cost / generator.maxGenerationCountToRemove);
    for (const left of Object.keys(generateOnRemove)) learn(left, cost);
  };

  const emitFrom = (generator: GeneratorConfig, wear = 0): void => {
    const costOfEmit = wear + costOfTap(generator);
    for (const [line, yielded] of yieldByLine(generator)) learn(`${line}-1`, costOfEmit / yielded);
  };

  for (const type of generators) emitFrom(catalogue[type]?.generator ?? {});
  return costs;
}

const energyOfTap = ({ reduceEnergy, chargePartRestoreDurations = [] }: GeneratorConfig): number =>
  Math.max(
    reduceEnergy ? 1 : 0,
    ...chargePartRestoreDurations.map((seconds) => seconds / SECONDS_PER_ENERGY),
  );

/** How much of a family one emit gives on average, counted in items of level 1. */
function yieldByLine({ entities = {} }: GeneratorConfig): Map<string, number> {
  const total = Object.values(entities).reduce((sum, { probability = 1 }) => sum + probability, 0);
  const yields = new Map<string, number>();
  for (const [type, { probability = 1 }] of Object.entries(entities)) {
    const { line, lineNumber } = getEntityInfo(type)!;
    yields.set(line, (yields.get(line) ?? 0) + (probability / total) * 2 ** (lineNumber - 1));
  }
  return yields;
}
