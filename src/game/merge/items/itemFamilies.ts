import type { ProbabilityTable } from '#board/entities/EntityProbability';
import { EntityProductsConfig } from '#game/shop/offers/EntityProductsConfig';
import type { GeneratorConfig, TemplateFields } from './entityTemplates';

/** What the catalogue says of an item type: the fields that the templates know, and some that only views read. */
export type ItemConfig = TemplateFields & {
  readonly id: string;
  /** As in the type's name; boxes have none. */
  readonly level?: number;
  /** The item line shows this generator even before the player has had one. */
  readonly alwaysOpenedAsParent?: true;
  /** The item's own line shows it from the start. */
  readonly alwaysOpenedAsChild?: true;
};

export type ItemCatalogue = Readonly<Record<string, ItemConfig>>;

/** An item without its place in the family. A later field takes over what an earlier one says of a component. */
type Item = Omit<ItemConfig, 'id' | 'level' | 'mergeIn'>;

/** Weights of the levels of each family, from level 1 up; they make 100 together. */
export type Weights = Readonly<Record<string, readonly number[]>>;

const candidates = (weights: Weights): ProbabilityTable =>
  Object.fromEntries(
    Object.entries(weights).flatMap(([line, levels]) =>
      levels.map((probability, index) => [`${line}-${index + 1}`, { probability }]),
    ),
  );

const crystals = (amount: number) => ({ type: 'resources/crystal', amount });

/** The levels of a family from 1 up; two of a level merge into one of the next. */
export const family = (line: string, firstId: number, items: readonly Item[]): ItemCatalogue =>
  Object.fromEntries(
    items.map((item, index) => [
      `${line}-${index + 1}`,
      {
        id: String(firstId + index),
        level: index + 1,
        ...item,
        ...(index + 1 < items.length && { mergeIn: `${line}-${index + 2}` }),
      },
    ]),
  );

/** Empty boxes of different looks; the board says what is in each. */
export const boxes = (line: string, firstId: number, looks: number): ItemCatalogue =>
  Object.fromEntries(
    Array.from({ length: looks }, (_, index) => [
      `${line}-${index + 1}`,
      { id: String(firstId + index), box: {}, unlockCost: {} },
    ]),
  );

export const resources = (name: string, amounts: readonly number[]): Item[] =>
  amounts.map((amount) => ({
    base: {},
    resource: { type: `resources/${name}`, amount },
    unlockCost: {},
  }));

export const closedChest = (openType: string, minutes: number, price: number): Item => ({
  base: {},
  unlockCost: { delayTimer: crystals(price) },
  chest: { openType, delayTimeout: minutes },
});

/** The player picks one of three that are drawn by these weights. */
export const mysteryChest = (weights: Readonly<Record<string, number>>): Item => ({
  base: {},
  unlockCost: {},
  mysteryChest: {
    entities: Object.fromEntries(
      Object.entries(weights).map(([type, probability]) => [type, { probability }]),
    ),
  },
});

const emitAndVanish = (emissions: number, weights: Weights): GeneratorConfig => ({
  entities: candidates(weights),
  generatorType: ['tap'],
  maxGenerationCount: emissions,
  maxGenerationCountToRemove: emissions,
});

/** Gives so many items, free of charge, and is gone. */
export const oneShot = (emissions: number, weights: Weights): Item => ({
  generator: { ...emitAndVanish(emissions, weights), preventMergeIfUsed: true },
  unlockCost: {},
});

interface GeneratorLine {
  /** Levels that only merge. */
  plain: number;
  /** Crystals for each minute of restoring that the player does not want to wait for. */
  minutePrice: number;
  /** So many generator levels are shown in item lines from the start. */
  known: number;
  /** Emits by itself into the cells around it, and costs no energy. */
  auto?: true;
  /** The families of which the generators give. */
  emits: readonly string[];
  /** By level; the seconds are for one item, by charge number, and the weights follow `emits`. */
  generators: readonly (readonly [
    perCharge: number,
    restoreSeconds: readonly number[],
    ...weights: (readonly number[])[],
  ])[];
}

/** From this level on, merging a generator line also yields a coin. */
const FIRST_LEVEL_WITH_COIN = 5;

export const generatorLine = (
  line: string,
  firstId: number,
  { plain, minutePrice, known, auto, emits, generators }: GeneratorLine,
): ItemCatalogue =>
  family(line, firstId, [
    ...Array.from({ length: plain }, () => ({ base: {}, unlockCost: {} })),
    ...generators.map(([maxGenerationCount, chargePartRestoreDurations, ...weights], index): Item => ({
      generator: {
        entities: candidates(Object.fromEntries(weights.map((levels, i) => [emits[i]!, levels]))),
        generatorType: auto ? ['tap', 'auto'] : ['tap'],
        maxGenerationCount,
        chargePartRestoreDurations,
        ...(!auto && { reduceEnergy: true }),
      },
      ...(index < known && { alwaysOpenedAsParent: true }),
      unlockCost: { lockByChargeSpend: crystals(minutePrice) },
      ...(plain + index + 1 >= FIRST_LEVEL_WITH_COIN && { generateOnMerge: 'coin-1' }),
    })),
  ]);

interface ItemLine {
  /** Coins by level. */
  sale: readonly number[];
  /** Percent by level: the chance that a merge throws out a second item, in a bubble. */
  bubble?: readonly number[];
  /** Merging yields a coin from this level on. */
  coinFrom?: number;
  /** Fields that only the first level has. */
  first?: Item;
  /** What the last level gives, for energy, before it is gone. */
  last?: readonly [emissions: number, weights: Weights];
  /** The story task after which these items are worth no more than a coin. */
  story?: number;
}

export const itemLine = (
  line: string,
  firstId: number,
  { sale, bubble = [], coinFrom = Infinity, first, last, story }: ItemLine,
): ItemCatalogue =>
  family(
    line,
    firstId,
    sale.map((cost, index): Item => {
      const level = index + 1;
      const type = `${line}-${level}`;
      const chance = bubble[index];
      return {
        ...(last && level === sale.length
          ? { generator: { ...emitAndVanish(...last), reduceEnergy: true } }
          : { base: {} }),
        saleCost: { cost, resource: 'coin' },
        unlockCost: chance ? { bubble: crystals(shopPrice(type)) } : {},
        ...(level === 1 && first),
        ...(chance && {
          generateWithProbabilityOnMerge: {
            entity: type,
            probability: chance,
            options: { bubble: { expiredTimeout: 1, entityOnExpired: 'coin-1' } },
          },
        }),
        ...(level >= coinFrom && { generateOnMerge: 'coin-1' }),
        ...(story && { metaTaskChangeEntity: { taskId: story, entityKey: 'coin-1' } }),
      };
    }),
  );

/** An item in a bubble costs what it costs in the shop. */
function shopPrice(type: string): number {
  const product = EntityProductsConfig.find(({ entityKey }) => entityKey === type);
  if (!product) throw new Error(`No price for item: ${type}`);
  return product.price;
}
