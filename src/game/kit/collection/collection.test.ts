import { expect, test } from 'vitest';
import { Collection } from '#core/collections/Collection';
import { Registry } from '#core/collections/Registry';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { Label } from '#engine/drawing/Label';
import { Prefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { child, testRoot } from '#engine/testing/world';
import { playerItems } from '#framework/testing/playerItems';
import type { PriceEntry } from '#game/house/tasks/AdventureTask';
import { PriceItemComponent, type PriceState } from '#game/house/tasks/PriceItemComponent';
import { UserItemPayHandler } from '#game/house/tasks/UserItemPayHandler';
import { IconManager } from '../icons/IconManager';
import { StateComponent } from '../states/StateComponent';
import { CollectionByTypeComponent, CollectionComponent } from './CollectionComponent';
import { ItemComponent } from './ItemComponent';

const items = playerItems({ spec: 'resources', name: 'coin', amount: 40 });
const coins = new UserItemPayHandler(items).getUserItem({ type: 'resources', name: 'coin' })!;
Inject.setRegistry(
  new DIInjectRegistry(
    new DI({
      IconBuilder: one(() => new IconManager({})),
      PayResources: one(() => new Registry([['resources', new UserItemPayHandler(items)]])),
    }),
  ),
);

const pricePrefab = new Prefab('resources/price', () => {
  const total = tree('total', {}, has(Label));
  const price = tree('price', {}, has(StateComponent<PriceState>), total);
  price.addComponent(PriceItemComponent, {
    totalLabel: total.need(Label),
    states: price.need(StateComponent<PriceState>),
  });
  return price;
});

test('a price shows what the player has, until it is removed from the list', async () => {
  const frame = tree('frame');
  const node = child(testRoot(), 'prices');
  for (const part of [frame, tree('stray')]) node.addChild(part);
  const list = node.addComponent(CollectionComponent<PriceEntry>, {
    itemPrefab: pricePrefab,
    excludeNodes: [frame],
  });
  const prices = new Collection<PriceEntry>([{ type: 'resources', name: 'coin', amount: 100 }]);
  list.bind(prices);
  await prices.push({ type: 'resources', name: 'coin', amount: 30 });
  const views = node.children.slice(1).map((view) => view.need(PriceItemComponent));
  const shown = () => views.map((view) => [view.totalLabel?.string, view.isReady]);
  expect(node.children).toEqual([frame, ...views.map((view) => view.node)]);
  expect(shown()).toEqual([
    ['40', false],
    ['30', true],
  ]);
  coins.amount = 250;
  expect(shown()).toEqual([
    ['100', true],
    ['30', true],
  ]);

  await prices.remove(prices.at(1)!);
  list.unbind();
  coins.amount = 10;
  expect(shown()).toEqual([
    ['100', true],
    ['30', true],
  ]);
  await prices.push({ type: 'resources', name: 'coin', amount: 1 });
  expect(node.children).toEqual([frame]);
});

test('items are shown as soon as there is a builder for their types', async () => {
  const node = child(testRoot(), 'feed');
  const list = node.addComponent(CollectionByTypeComponent);
  const items = new Collection([{ type: 'gift' }]);
  list.bind(items);
  await items.push({ type: 'letter' });
  expect(node.children).toEqual([]);
  list.builder = { create: (type) => tree(type, {}, has(ItemComponent)) };
  await items.push({ type: 'gift' });
  expect(node.children.map(({ name }) => name)).toEqual(['gift', 'letter', 'gift']);
});
