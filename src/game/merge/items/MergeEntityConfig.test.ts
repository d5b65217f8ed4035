import { expect, test } from 'vitest';
import { getEntityInfo } from '#game/player/getEntityInfo';
import { UserLevelConfig } from '#game/rewards/levels/UserLevelConfig';
import { EntityProductsConfig, FreeEntityProductsConfig } from '#game/shop/offers/EntityProductsConfig';
import { MergeStateConfig } from '../MergeStateConfig';
import { builtInEntityTypes } from './builtInEntityTypes';
import { MergeEntityConfig } from './MergeEntityConfig';
import { MergeProbabilityConfig } from './MergeProbabilityConfig';

/** Returns all texts and keys of a table that look like item types. */
function itemsNamedIn(table: unknown): string[] {
  if (typeof table === 'string') return getEntityInfo(table) ? [table] : [];
  if (typeof table !== 'object' || table === null) return [];
  const values: unknown[] = Object.values(table);
  return (Array.isArray(table) ? values : [...Object.keys(table), ...values]).flatMap(itemsNamedIn);
}

test('Every item that a table names is in the catalogue', () => {
  const tables = [
    MergeEntityConfig,
    MergeStateConfig,
    MergeProbabilityConfig,
    EntityProductsConfig,
    UserLevelConfig,
  ];
  const unknown = itemsNamedIn(tables).filter(
    (type) => !(type in MergeEntityConfig) && !(type in builtInEntityTypes),
  );
  expect(new Set(unknown)).toEqual(new Set());
});

test('The ids are unique, and the weights of every list make 100', () => {
  const items = Object.values(MergeEntityConfig);
  expect(new Set(items.map(({ id }) => id)).size).toBe(items.length);

  const sums = items
    .map(({ generator, mysteryChest }) => generator?.entities ?? mysteryChest?.entities)
    .filter((list) => list !== undefined)
    .map((list) => Object.values(list).reduce((sum, { probability = 0 }) => sum + probability, 0));
  expect(new Set(sums)).toEqual(new Set([100]));
});

test('Prepared contents have as many items as the generator gives', () => {
  for (const [type, presets] of Object.entries(MergeProbabilityConfig))
    for (const preset of presets) {
      const amount = Object.values(preset).reduce((sum, item) => sum + (item.amount ?? NaN), 0);
      expect(amount, type).toBe(MergeEntityConfig[type]?.generator?.maxGenerationCountToRemove);
    }
});

test('The new board has 61 boxes and one pair to merge', () => {
  const cells = MergeStateConfig.tiles.cells!;
  expect(cells).toHaveLength(63);
  expect(cells.filter(({ entity }) => !entity!.box)).toEqual([
    { row: 3, col: 1, entity: { type: 'shipping-box-1' } },
    { row: 4, col: 1, entity: { type: 'shipping-box-1', web: {} } },
  ]);
  const webs = cells.map(({ entity }) => (entity!.box as { boxWeb?: number } | undefined)?.boxWeb);
  expect([0, 1, 2, 3, 4, 5].map((web) => webs.filter((drawn) => drawn === web).length)).toEqual([
    9, 11, 9, 0, 3, 1,
  ]);
});

test('Every item has a price, except for boxes, open chests and merged daily cases', () => {
  const products = [...EntityProductsConfig, ...FreeEntityProductsConfig];
  const sold = new Set(products.map(({ entityKey }) => entityKey));
  const unsold = Object.keys(MergeEntityConfig).filter((type) => !sold.has(type));
  expect(unsold.filter((type) => !/^(box|open-.*chest|daily-case)-\d$/.test(type))).toEqual([]);
  expect(products.at(-1)).toMatchObject({ id: 'daily-case-1', price: 0 });
});

const bubbled = (entity: string, probability: number) => ({
  entity,
  probability,
  options: { bubble: { expiredTimeout: 1, entityOnExpired: 'coin-1' } },
});
const coins = (cost: number) => ({ cost, resource: 'coin' });

test.each([
  [
    'chest-1',
    {
      id: '2001',
      level: 1,
      base: {},
      unlockCost: { delayTimer: { type: 'resources/crystal', amount: 7 } },
      chest: { openType: 'open-chest-1', delayTimeout: 8 },
      mergeIn: 'chest-2',
    },
  ],
  [
    'shipping-box-7',
    {
      id: '10007',
      level: 7,
      generator: {
        entities: {
          'shipping-antiques-1': { probability: 35 },
          'shipping-antiques-2': { probability: 30 },
          'shipping-antiques-3': { probability: 5 },
          'shipping-jewelry-1': { probability: 25 },
          'shipping-jewelry-2': { probability: 5 },
        },
        generatorType: ['tap'],
        maxGenerationCount: 29,
        chargePartRestoreDurations: [7, 7, 12],
        reduceEnergy: true,
      },
      unlockCost: { lockByChargeSpend: { type: 'resources/crystal', amount: 1 } },
      generateOnMerge: 'coin-1',
      mergeIn: 'shipping-box-8',
    },
  ],
  [
    'shipping-antiques-8',
    {
      id: '10108',
      level: 8,
      base: {},
      saleCost: coins(3),
      unlockCost: { bubble: { type: 'resources/crystal', amount: 34 } },
      generateWithProbabilityOnMerge: bubbled('shipping-antiques-8', 20),
      generateOnMerge: 'coin-1',
      mergeIn: 'shipping-antiques-9',
    },
  ],
  [
    'dog-items-7',
    {
      id: '17107',
      level: 7,
      base: {},
      saleCost: coins(3),
      unlockCost: { bubble: { type: 'resources/crystal', amount: 235 } },
      generateWithProbabilityOnMerge: bubbled('dog-items-7', 70),
      metaTaskChangeEntity: { taskId: 1, entityKey: 'coin-1' },
      mergeIn: 'dog-items-8',
    },
  ],
])('%s gets its fields from its family', (type, item) => {
  expect(MergeEntityConfig[type]).toEqual(item);
});
