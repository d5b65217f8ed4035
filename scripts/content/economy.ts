import type { PartCounts, RewardEntry } from '#board/tasks/Task';
import { Random } from '#core/random/Random';
import { MergeEntityConfig } from '#game/configs/merge/MergeEntityConfig';
import { chargeCosts, energyCosts } from '#game/merge/energyCosts';
import { getEntityInfo } from '#game/merge/getEntityInfo';
import { OrderKeys } from '#game/merge/orders/orderFiles';

// The economy of the orders:
//
// - One coin repays one energy. An order pays what its items cost with the first generators that give them, so a
//   better generator is the player's gain.
// - A base order of group 0 costs 4 energy, and each group after it 1.25 more.
// - An item is asked for from the group by which the player can have its generator. Before group 10 the base
//   orders are the only ones on offer and must all be done, so they ask only for what a first day brings.
// - An order takes two full charges of the generators at most, as far as can be: else it keeps its place for days.
// - Who owns a generator gets middle orders of 15 energy and low orders of 45, a quarter more with each level.

/** The first base group that may ask for what a generator gives. */
const OPENED_AT: Readonly<Record<string, number>> = {
  'shipping-box-4': 0,
  'shipping-box-5': 6,
  'tool-box-4': 10,
  'garden-box-4': 15,
  'tool-box-5': 18,
  'palm-box-5': 22,
  'souvenir-box-5': 25,
  'garden-box-5': 28,
  'fridge-box-5': 32,
  'diving-box-5': 38,
  'souvenir-box-6': 46,
};

export const GROUPS = 64;

export const energyOfGroup = (group: number): number => 4 + 1.25 * group;

/** `level` counts from the first generator of the line. */
export const energyOfOwner = (type: OrderKeys.Middle | OrderKeys.Low, level: number): number =>
  (type === OrderKeys.Middle ? 15 : 45) * 1.25 ** level;

export const generatorsAt = (group: number): string[] =>
  Object.keys(OPENED_AT).filter((generator) => OPENED_AT[generator]! <= group);

const PRICES = energyCosts(MergeEntityConfig, Object.keys(OPENED_AT));

const costOf = (parts: PartCounts, costs: ReadonlyMap<string, number>): number =>
  Object.entries(parts).reduce((sum, [type, count]) => sum + count * costs.get(type)!, 0);

export const energyOf = (parts: PartCounts): number => costOf(parts, PRICES);

export const coinsFor = (parts: PartCounts): RewardEntry[] => [
  { type: 'resources', name: 'coin', amount: Math.round(energyOf(parts)) },
];

const MAX_CHARGES = 2;

/** Items worth asking for, by family: merged at least once, and not a generator that the player has yet to use. */
function itemsFrom(generators: readonly string[]): string[][] {
  const lines = new Map<string, string[]>();
  for (const type of energyCosts(MergeEntityConfig, generators).keys()) {
    const { line, lineNumber } = getEntityInfo(type)!;
    if (lineNumber === 1 || MergeEntityConfig[type]!.generator) continue;
    lines.set(line, [...(lines.get(line) ?? []), type]);
  }
  return [...lines.values()];
}

/** By family: the one whose last level holds it, and is used up for it. */
const HOLDERS = new Map(
  Object.entries(MergeEntityConfig).flatMap(([holder, { generator }]) =>
    generator?.reduceEnergy && generator.maxGenerationCountToRemove
      ? Object.keys(generator.entities ?? {}).map((held) => [lineOf(held), lineOf(holder)] as const)
      : [],
  ),
);

/** Who is asked for both must open what they should keep. */
function asksForHolder(parts: PartCounts): boolean {
  const lines = Object.keys(parts).map(lineOf);
  return lines.some((line) => lines.includes(HOLDERS.get(line) ?? ''));
}

interface Wish {
  /** Energy that the parts should cost together. */
  energy: number;
  /** Those that the player has. */
  generators: readonly string[];
  maxTypes: number;
  maxCount: number;
}

const TRIES = 40;
/** Four orders are on offer at once; none should look like another. */
const MEMORY = 6;

/** Composes what orders ask for. */
export class Customer {
  readonly #random: Random;
  readonly #asked: string[] = [];

  constructor(seed: string) {
    this.#random = new Random(seed);
  }

  /** The best of some tries at the energy; what was asked for lately does not count. */
  ask(wish: Wish): PartCounts {
    const items = itemsFrom(wish.generators);
    const charges = chargeCosts(MergeEntityConfig, wish.generators);
    const tries = Array.from({ length: TRIES }, () => this.#try(wish, items)).filter(
      (parts) => !this.#asked.slice(-MEMORY).includes(nameOf(parts)) && !asksForHolder(parts),
    );
    // A charge too many is worse than half the energy amiss.
    const fault = (parts: PartCounts) =>
      distance(energyOf(parts), wish.energy) + Math.max(0, costOf(parts, charges) - MAX_CHARGES);
    const [best] = tries.sort((a, b) => fault(a) - fault(b));
    if (!best) throw new Error(`Nothing new to ask for at energy: ${wish.energy}`);
    this.#asked.push(nameOf(best));
    return best;
  }

  #try({ energy, maxTypes, maxCount }: Wish, items: readonly (readonly string[])[]): PartCounts {
    const parts: PartCounts = {};
    const families = this.#random.shuffle([...items]);
    const types = this.#random.getInteger(1, maxTypes + 1);
    for (let i = 0, left = energy; i < types && left > 0; i++, left = energy - energyOf(parts)) {
      // Most items are asked for once; the last one takes all the energy that is left.
      const count = this.#random.getInteger(0, 4) > 0 ? 1 : this.#random.getInteger(1, maxCount + 1);
      const share = i === types - 1 ? left : left * this.#random.getFloat(0.4, 0.8);
      parts[nearest(families[i % families.length]!, share / count)] = count;
    }
    return parts;
  }
}

function lineOf(type: string): string {
  return getEntityInfo(type)!.line;
}

const nearest = (types: readonly string[], energy: number): string =>
  types.reduce((best, type) =>
    distance(PRICES.get(type)!, energy) < distance(PRICES.get(best)!, energy) ? type : best,
  );

/** Half as much is as far away as twice as much. */
const distance = (a: number, b: number): number => Math.abs(Math.log(a / b));

const nameOf = (parts: PartCounts): string => JSON.stringify(Object.entries(parts).sort());
