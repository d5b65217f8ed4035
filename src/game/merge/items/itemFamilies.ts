import type { ProbabilityTable } from '#board/entities/EntityProbability';
import { EntityProductsConfig } from '#game/shop/offers/EntityProductsConfig';
import type { GeneratorConfig, TemplateFields } from './entityTemplates';

/** The entry of an item type in the catalogue. Most fields have a template, the others are read only by views. */
export type ItemConfig = TemplateFields & {
  readonly id: string;
  /** The level, which is also part of the type's name. Boxes have none. */
  readonly level?: number;
  /** The window of an item line shows this generator as a source even before the player has had one. */
  readonly alwaysOpenedAsParent?: true;
  /**
   * The same for an item that a generator gives.
   * @waiting for a window that hides some of these items; that of an item line shows all
   */
  readonly alwaysOpenedAsChild?: true;
};

export type ItemCatalogue = Readonly<Record<string, ItemConfig>>;

/**
 * An item without its place in the family. If two fields set the same component, the later one replaces the earlier.
 */
type Item = Omit<ItemConfig, 'id' | 'level' | 'mergeIn'>;

/** The weights of the levels of each family, from level 1 up. Their sum is 100. */
export type Weights = Readonly<Record<string, readonly number[]>>;

const candidates = (weights: Weights): ProbabilityTable =>
  Object.fromEntries(
    Object.entries(weights).flatMap(([line, levels]) =>
      levels.map((probability, index) => [`${line}-${index + 1}`, { probability }]),
    ),
  );

const crystals = (amount: number) => ({ type: 'resources/crystal', amount });

/** Creates the items of a family, from level 1 up. Two items of a level merge into one of the next. */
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

/** Creates boxes with different looks. The starting board defines their contents. */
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

/** Creates a chest from which the player chooses one of three items. They are drawn with these weights. */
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

/** Creates a generator that gives a number of items without costs, and then disappears. */
export const oneShot = (emissions: number, weights: Weights): Item => ({
  generator: { ...emitAndVanish(emissions, weights), preventMergeIfUsed: true },
  unlockCost: {},
});

interface GeneratorLine {
  /** The number of levels that can only be merged. */
  plain: number;
  /** The price in crystals for each minute of recharging that the player skips. */
  minutePrice: number;
  /** The number of generator levels that item lines show from the start. */
  known: number;
  /** Whether the generators emit automatically into the cells around them, without energy. */
  auto?: true;
  /** The families of the items that the generators give. */
  emits: readonly string[];
  /**
   * The generators by level. `restoreSeconds` are the seconds for one item, by charge number. The weights are in the
   * order of `emits`.
   */
  generators: readonly (readonly [
    perCharge: number,
    restoreSeconds: readonly number[],
    ...weights: (readonly number[])[],
  ])[];
}

/** From this level on, merging two generators also gives a coin. */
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
  /** The price in coins by level. */
  sale: readonly number[];
  /** The chance in percent, by level, that a merge also gives a second item in a bubble. */
  bubble?: readonly number[];
  /** From this level on, merging also gives a coin. */
  coinFrom?: number;
  /** Fields that only the first level has. */
  first?: Item;
  /** The items that the last level gives for energy before it disappears. */
  last?: readonly [emissions: number, weights: Weights];
  /** The story task that needs these items. Afterwards they turn into coins. */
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

/** Returns the price of an item in the shop, which is also the price for opening its bubble. */
function shopPrice(type: string): number {
  const product = EntityProductsConfig.find(({ entityKey }) => entityKey === type);
  if (!product) throw new Error(`No price in EntityProductsConfig: ${type}`);
  return product.price;
}
