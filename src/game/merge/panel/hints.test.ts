import { beforeAll, expect, test } from 'vitest';
import type { Entity } from '#board/entities/Entity';
import type { EntityOptions } from '#board/entities/EntityFactory';
import { createBoard } from '#game/testing/createBoard';
import { readTexts } from '#game/testing/readTexts';
import type { BoardParts } from '../assembly/BoardSurroundings';
import { createEntityInfoProducer } from '../info/createEntityInfoProducer';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { createHintLabel } from './hints';

const i18n = readTexts('en');
let board: BoardParts;

beforeAll(async () => {
  await createBoard({ createScreen: (parts) => ((board = parts), {}) });
});

const read = (entity: Entity): string => {
  const infoProducer = createEntityInfoProducer({ catalogue: MergeEntityConfig, i18n });
  const words = createHintLabel({ entityFinder: board.EntityFinder, infoProducer, i18n })({
    input: 'raw',
    cellEntity: entity,
  });
  return i18n.t(words!.key, words!.params);
};

test.each<[string, EntityOptions, string]>([
  ['tool-sculpt-2', {}, 'Can be merged.'],
  ['tool-sculpt-2', { web: {} }, 'The item is blocked by cobwebs.'],
  ['tool-sculpt-2', { bubble: { expiredTimeout: 1 } }, 'Item can be unlocked.'],
  ['tool-box-5', {}, 'Tap to get an item. Can be merged.'],
  ['coin-4', {}, 'Tap twice to get 15 coins. Can be merged.'],
  ['coin-1', {}, 'Tap twice to get 1 coin. Can be merged.'],
  ['chest-1', {}, 'Can be unlocked. Can be merged.'],
  ['box-1', {}, 'Merge items nearby to remove boxes from the field.'],
  ['delivery-2', {}, 'Order delivered. Tap the plane to get the reward.'],
])('%s with %j: %s', (type, options, hint) => {
  expect(read(board.entityFactory.create(type, options))).toBe(hint);
});
