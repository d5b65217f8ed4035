import { expect, test } from 'vitest';
import { readContent } from '#game/testing/readContent';
import { readTexts } from '#game/testing/readTexts';
import type { DeliveryRecord } from '../deliveries/EntityTaskRegistry';
import type { ItemCatalogue } from '../items/itemFamilies';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { createEntityInfoProducer } from './createEntityInfoProducer';

const i18n = readTexts('en');
const infoProducer = createEntityInfoProducer({ catalogue: MergeEntityConfig, i18n });

test.each([
  ['coin-2', false, 'Coins, a pair'],
  ['coin-2', true, 'Coins, a pair (lvl 2)'],
  ['coin-5', true, 'Money bag, well tied (MAX)'],
  ['box-1', true, 'Box, nailed shut'],
  ['delivery-1', true, 'merge.delivery'],
])('the name of %s, with its level %s: %s', (type, withLevel, label) => {
  expect(infoProducer.getEntityLabel(type, withLevel)).toBe(label);
});

test('an item line is sorted by level, and its sources begin with permanent generators', () => {
  const catalogue: ItemCatalogue = {
    'tea-10': { id: '1', level: 10 },
    'tea-2': { id: '2', level: 2, mergeIn: 'tea-10' },
    'pot-2': { id: '3', level: 2, generator: { entities: { 'tea-2': {} } } },
    'bag-1': { id: '4', level: 1, generator: { entities: { 'tea-2': {} }, maxGenerationCountToRemove: 3 } },
    'pot-1': { id: '5', level: 1, generator: { entities: { 'tea-2': {}, 'milk-1': {} } } },
    'parcel-1': { id: '6', level: 1, chest: { openType: 'bag-1' } },
  };
  const producer = createEntityInfoProducer({ catalogue, i18n });
  expect(producer.getEntityLine('tea-2')).toEqual({ name: 'tea', entities: ['tea-2', 'tea-10'] });
  expect(producer.getGenerators('tea-10')).toEqual(['pot-1', 'pot-2', 'bag-1']);
  expect(producer.getGenerators('dog-items-1')).toEqual(['delivery-1']);
  expect(producer.getGeneratorInfo('parcel-1')).toEqual({
    level: 1,
    entities: ['tea-2'],
    maxGenerationCount: 0,
    isRemovable: true,
    maxGenerationCountToRemove: 3,
  });
  expect(producer.getEntityConfig('parcel-1')).toMatchObject({
    isChest: true,
    isGenerator: true,
    isMaxLevel: true,
  });
  expect(producer.getEntityConfig('coffee-1')).toBeNull();
});

test('the player can learn where each item of a delivery comes from', () => {
  const deliveries = readContent<readonly DeliveryRecord[]>('tasks/delivery/tasks')!;
  const brought = new Set(deliveries.flatMap(({ reward = [] }) => reward.flatMap(Object.keys)));
  expect([...brought].filter((type) => !infoProducer.getGenerators(type)?.length)).toEqual([]);
});
