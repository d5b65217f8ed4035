import { beforeAll, expect, test } from 'vitest';
import { RenderComponent } from '#board/components/RenderComponent';
import { Entity } from '#board/entities/Entity';
import { play } from '#board/animations/Animation';
import { Task } from '#board/tasks/Task';
import { EntityViewComponent } from '#board/view/EntityViewComponent';
import { nodeOf } from '#board/view/nodeOf';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { bundles } from '#engine/assets/bundles';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { textServices } from '../../services/textServices';
import { CompleteTaskAnimationBuilder } from './CompleteTaskAnimationBuilder';
import { FlyingRewards } from './FlyingRewards';
import { OrdersView } from './OrdersView';

engine.manual = true;

beforeAll(async () => {
  Inject.setRegistry(new DIInjectRegistry(new DI(textServices)));
  for (const [name, folders] of Object.entries({
    resources: ['common', 'user-items'],
    merge: ['images'],
    board: [''],
    people: ['face', 'guests'],
  }))
    for (const folder of folders) await (await bundles.open(name)).loadDir(folder);
});

const pass = async (seconds: number) => {
  for (let time = 0; time < seconds; time += 0.04) {
    await engine.step(0.04);
    await new Promise((resolve) => setTimeout(resolve));
  }
};

function item(type: string, layer: Node, x: number): Entity {
  const entity = new Entity(type);
  const render = new RenderComponent();
  entity.addComponent('render', render);
  const sprite = tree('sprite');
  const node = tree(type, { x }, sprite, has(EntityViewComponent, { entity, sprite }));
  layer.addChild(node);
  render.node = node;
  return entity;
}

test('two items of a kind fly to a plate each, the guest goes, and the next one takes the place', async () => {
  const orders = new OrdersView();
  orders.arrange({ x: 0, y: 300, width: 700, height: 184 }, false);
  const layer = tree('items');
  const purse = tree('coins', { x: 200 }, has(CountableUserItemComponent));
  scenes.keep(tree('scene', {}, orders.node, layer, tree('counters', {}, purse)));
  const reward = [{ type: 'resources', name: 'coin', amount: 5 }];
  const task = new Task({ id: 1, parts: { 'coin-1': 2 }, reward });
  const next = new Task({ id: 2, parts: { 'coin-2': 1 }, reward });
  task.state['coin-1'] = 2;
  orders.show([task, next]);
  await pass(0.4);
  const list = orders.node.child('tasks');
  const [card, other] = list.children;
  const left = (node: Node) => node.placeIn(orders.node).x - node.width / 2;
  const place = left(card!);

  const entities = [item('coin-1', layer, -50), item('coin-1', layer, 50)];
  let coins = 0;
  const builder = new CompleteTaskAnimationBuilder({
    orders,
    rewards: new FlyingRewards({ 'resources/coin': purse }, () => coins++),
  });
  const animations = builder.build([{ task, entities }]).flat();
  orders.show([next]);
  animations.forEach(({ animation }) => void play(animation));
  const seen = () => entities.map((entity) => nodeOf(entity)!.opacity > 0);
  await pass(0.56);
  expect(seen()).toEqual([true, true]);
  await pass(0.08);
  expect(seen()).toEqual([false, true]);
  await pass(0.08);
  expect(seen()).toEqual([false, false]);
  await pass(3.5);
  await Promise.all(animations.map(({ animation }) => animation.settled));
  expect([list.children, coins]).toEqual([[other], 3]);
  expect(left(other!)).toBeCloseTo(place);
});
