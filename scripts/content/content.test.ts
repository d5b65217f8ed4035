import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { ProbabilityTable } from '#board/entities/EntityProbability';
import type { TaskFields } from '#board/tasks/Task';
import { MergeEntityConfig } from '#game/configs/merge/MergeEntityConfig';
import { getEntityInfo } from '#game/merge/getEntityInfo';

type Order = Required<TaskFields> & { filter?: string[] };
type Delivery = Required<TaskFields<ProbabilityTable>>;

const read = <T>(file: string) =>
  JSON.parse(readFileSync(new URL(`../../content/${file}.json`, import.meta.url), 'utf8')) as T[];

const base = Array.from({ length: 64 }, (_, group) => read<Order>(`merge/tasks/configs/base/${group}`));
const [middle, low, trash, meta] = ['middle', 'low', 'trash', 'meta'].map((kind) =>
  read<Order>(`merge/tasks/configs/${kind}/0`),
) as [Order[], Order[], Order[], Order[]];
const deliveries = read<Delivery>('tasks/delivery/tasks');

/** All that comes of these items by merging, tapping and opening, however often. */
function obtainable(from: Iterable<string>): Set<string> {
  const found = new Set<string>();
  const take = (type: string | undefined): void => {
    if (!type || found.has(type)) return;
    found.add(type);
    const { mergeIn, chest, generator, generateOnRemove } = MergeEntityConfig[type]!;
    [mergeIn, chest?.openType].forEach(take);
    Object.keys({ ...generator?.entities, ...generateOnRemove }).forEach(take);
  };
  for (const type of from) take(type);
  return found;
}

test('There are as many orders as the collections expect', () => {
  expect(base.flat()).toHaveLength(642);
  expect([middle, low, trash, meta, deliveries].map((list) => list.length)).toEqual([170, 170, 18, 4, 196]);
});

test('The tutorials find their order and their delivery', () => {
  expect(base[0]!.map(({ parts }) => parts)).toEqual([{ 'shipping-antiques-3': 1 }]);
  expect(deliveries.find(({ type, id }) => type === '1' && id === '1')?.parts).toEqual({
    'shipping-antiques-2': 1,
  });
});

test('Everything that is asked for can be had', () => {
  // The boxes around the first pair make the first generator; levels and days bring the chests.
  const ordinary = obtainable(['shipping-box-4', 'chest-1', 'magic-chest-1']);
  const delivered = obtainable(
    deliveries.flatMap(({ reward }) => reward.flatMap((items) => Object.keys(items))),
  );
  const missing = (orders: readonly { parts: object }[], items: Set<string>) =>
    orders.flatMap(({ parts }) => Object.keys(parts)).filter((type) => !items.has(type));

  expect(missing([...base.flat(), ...middle, ...low, ...trash, ...deliveries], ordinary)).toEqual([]);
  expect(missing(meta, delivered)).toEqual([]);
});

test('While base orders are the only ones, the first generators are enough for them', () => {
  const items = obtainable(['shipping-box-4']);
  const asked = base
    .slice(0, 10)
    .flat()
    .flatMap(({ parts }) => Object.keys(parts));
  expect(asked.filter((type) => !items.has(type))).toEqual([]);
});

test('The owner of a generator is asked only for what it gives', () => {
  for (const { filter, parts } of [...middle, ...low]) {
    const entities = Object.keys(MergeEntityConfig[filter![0]!]!.generator!.entities!);
    const items = obtainable(entities);
    expect(
      Object.keys(parts).filter((type) => !items.has(type)),
      filter![0],
    ).toEqual([]);
  }
});

test.each([
  ['1', 'dog-items', 128],
  ['2', 'foodtruck-box', 72],
  ['3', 'camera-item', 72],
  ['4', 'egypt-item', 256],
])('One round of the deliveries of story %s brings enough %s for its order', (story, line, needed) => {
  const brought = deliveries
    .filter(({ type }) => type === story)
    .flatMap(({ reward }) => Object.entries(reward[0]!))
    .map(([type, { amount = 0 }]) => ({ ...getEntityInfo(type)!, amount }))
    .filter((item) => item.line === line)
    .reduce((sum, { lineNumber, amount }) => sum + amount * 2 ** (lineNumber - 1), 0);
  expect(brought).toBeGreaterThanOrEqual(needed);
});
