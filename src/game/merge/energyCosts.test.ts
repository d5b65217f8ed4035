import { expect, test } from 'vitest';
import { family, itemLine } from '../configs/merge/itemFamilies';
import { chargeCosts, energyCosts } from './energyCosts';

const catalogue = {
  ...family('tree', 1, [
    {
      generator: {
        entities: {
          'nut-1': { probability: 60 },
          'nut-2': { probability: 20 },
          'bag-1': { probability: 20 },
        },
        chargePartRestoreDurations: [0, 60],
        maxGenerationCount: 10,
        reduceEnergy: true,
      },
    },
    { generator: { entities: { 'fruit-1': {} }, chargePartRestoreDurations: [300] } },
  ]),
  ...itemLine('fruit', 20, { sale: [0] }),
  ...itemLine('nut', 30, { sale: [0, 0, 0] }),
  ...itemLine('bag', 40, { sale: [0, 0], last: [4, { shell: [100] }] }),
  ...itemLine('shell', 50, { sale: [0, 0] }),
};

test('An item costs the taps that it takes, twice as much a level, and the generators used up on the way', () => {
  const costs = energyCosts(catalogue, ['tree-1']);
  expect(Object.fromEntries(costs)).toEqual({
    'nut-1': 1,
    'nut-2': 2,
    'nut-3': 4,
    'bag-1': 5,
    'bag-2': 10,
    'shell-1': (10 + 4) / 4,
    'shell-2': 7,
  });
});

test('What costs no energy costs the energy that comes back while the player waits for it', () => {
  expect(energyCosts(catalogue, ['tree-2']).get('fruit-1')).toBe(2.5);
});

test('The charges that an item takes count no generator that is used up', () => {
  const costs = chargeCosts(catalogue, ['tree-1']);
  expect([costs.get('nut-3'), costs.get('shell-1')]).toEqual([0.4, 1 / 4]);
});
