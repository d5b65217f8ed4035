import { expect, test } from 'vitest';
import { readTexts } from '#game/testing/readTexts';
import { createEntityInfoProducer } from '../info/createEntityInfoProducer';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { newItemsOf } from './ShowGeneratorUpgradeWindowAction';

const info = createEntityInfoProducer({ catalogue: MergeEntityConfig, i18n: readTexts('en') });

test.each([
  ['fridge-box-5', ['fridge-food-1', 'fridge-drink-1'], 'the level below is no generator yet'],
  ['fridge-box-6', ['fridge-food-2'], 'the level below gives the others'],
  ['fridge-box-9', [], 'it only gives more'],
])('%s brings %j, since %s', (generator, expected) => {
  expect(newItemsOf(generator, info)).toEqual(expected);
});
