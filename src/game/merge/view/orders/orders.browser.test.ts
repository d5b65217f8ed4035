import { beforeAll, expect, test } from 'vitest';
import { play } from '#board/animations/Animation';
import { RenderComponent } from '#board/components/RenderComponent';
import { Entity } from '#board/entities/Entity';
import { Task } from '#board/tasks/Task';
import { TailTaskSortStrategy } from '#board/tasks/taskSorting';
import { EntityViewComponent } from '#board/view/EntityViewComponent';
import { nodeOf } from '#board/view/nodeOf';
import { TaskCollectionViewComponent } from '#board/view/tasks/TaskCollectionViewComponent';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { bundles } from '#engine/assets/bundles';
import { Button } from '#engine/controls/Button';
import { ScrollView } from '#engine/controls/ScrollView';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { passTime } from '#engine/testing/passTime';
import { SpineSpeakerComponent } from '#framework/ui/dialogs/SpineSpeakerComponent';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { textServices } from '#game/app/services/textServices';
import { rewardEffects } from '#game/kit/effects/rewardEffects';
import { RewardVFXDecorator } from '#game/kit/effects/RewardVFXDecorator';
import type { IndicatorComponent, IndicatorStrategy } from '#game/kit/indicators/IndicatorComponent';
import { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import { CompleteTaskAnimationBuilder } from './CompleteTaskAnimationBuilder';
import { orderCard } from './orderCard';
import { orderList } from './orderList';

/** An indicator that is on while the player can pay for a task of the house. */
let houseTask: IndicatorComponent;

beforeAll(async () => {
  const strategy: IndicatorStrategy = { init: (indicator) => void (houseTask = indicator) };
  Inject.setRegistry(
    new DIInjectRegistry(
      new DI({
        ...textServices,
        IndicatorStrategies: one(() => ({ tasks: () => strategy })),
      }),
    ),
  );
  for (const [name, folders] of Object.entries({
    resources: ['common', 'user-items'],
    merge: ['images'],
    board: [''],
    people: ['face', 'guests'],
  }))
    for (const folder of folders) await (await bundles.open(name)).loadDir(folder);
});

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

test('two equal items fly to different plates, the guest leaves, and the next one moves up', async () => {
  const { node: view, collection, arrange } = orderList();
  collection.sortStrategy = new TailTaskSortStrategy();
  arrange({ x: 0, y: 300, width: 700, height: 184 }, false);
  const layer = tree('items');
  const purse = tree('coins', { x: 200 }, has(CountableUserItemComponent));
  scenes.keep(tree('scene', {}, view, layer, tree('counters', {}, purse)));
  const reward = [{ type: 'resources', name: 'coin', amount: 5 }];
  const next = new Task({ id: 2, parts: { 'coin-2': 1 }, reward });
  const task = new Task({ id: 1, parts: { 'coin-1': 2 }, reward });
  collection.addTaskViews([task, next].map((task) => ({ task, view: orderCard(task) })));
  collection.updateTaskViews([task, next]);
  await passTime(0.4);
  const left = (of: Task) => {
    const { node } = collection.getTaskView(of)!;
    return node.placeIn(view).x - node.width / 2;
  };
  expect(left(next)).toBeLessThan(left(task));
  task.updateState({ 'coin-1': 2 });
  collection.updateTaskViews([task]);
  await passTime(0.8);
  expect(left(task)).toBeLessThan(left(next));
  const place = left(task);

  const entities = [item('coin-1', layer, -50), item('coin-1', layer, 50)];
  let coins = 0;
  const counters = {
    getWidget: () => purse.need(CountableUserItemComponent),
    hold() {},
    add: async ({ amount }: { amount: number }) => void (coins += amount),
  };
  const rewards = new FlyingRewards(() => counters, new RewardVFXDecorator(rewardEffects));
  const builder = new CompleteTaskAnimationBuilder({ collection, rewards });
  const animations = builder.build([{ task, entities }]).flat();
  animations.forEach(({ animation }) => void play(animation));
  const seen = () => entities.map((entity) => nodeOf(entity)!.opacity > 0);
  await passTime(0.55);
  expect(seen()).toEqual([true, true]);
  await passTime(0.1);
  expect(seen()).toEqual([false, true]);
  await passTime(0.1);
  expect(seen()).toEqual([false, false]);
  await passTime(0.4);
  expect([collection.getTasks(), coins]).toEqual([[next], 0]);
  await passTime(3.1);
  await Promise.all(animations.map(({ animation }) => animation.settled));
  expect([collection.getTasks(), coins, layer.children]).toEqual([[next], 5, []]);
  expect(left(next)).toBeCloseTo(place);
});

test('the list scrolls to an order that becomes complete, but not to one that only gets an item', async () => {
  const { node, collection, arrange, showReady, reveal } = orderList();
  collection.sortStrategy = new TailTaskSortStrategy();
  arrange({ x: 0, y: 300, width: 500, height: 184 }, false);
  scenes.keep(tree('scene', {}, node));
  const orders = [1, 2, 3, 4, 5].map((id) => new Task({ id, parts: { [`coin-${id}`]: 2 } }));
  collection.addTaskViews(orders.map((task) => ({ task, view: orderCard(task) })));
  collection.updateTaskViews(orders);
  await passTime(0.1);
  const view = node.need(ScrollView);
  const offsetAfter = async (task: Task, count: number) => {
    void view.scrollTo({ x: 200, y: 0 });
    task.updateState({ [`coin-${task.id}`]: count });
    collection.updateTaskViews([task]);
    showReady();
    await passTime(0.6);
    return view.offset.x;
  };
  expect(await offsetAfter(orders[3]!, 1)).toBe(200);
  expect(await offsetAfter(orders[3]!, 2)).toBe(0);
  expect(await offsetAfter(orders[1]!, 1)).toBe(200);

  // A hint points at the last one, which can be seen with the whole button.
  const last = reveal(collection.getTaskView(collection.getTasks(true)[0]!))!;
  await passTime(0.6);
  const pay = last.child('body/pay');
  const [right, end] = [pay.placeIn(node).x + pay.width / 2, node.width / 2];
  expect([right <= end, right > end - 20]).toEqual([true, true]);
  // The task of the house is before the first order, and must stay visible.
  reveal(collection.getTopVisibleTaskView());
  await passTime(0.6);
  expect(view.offset.x).toBe(0);
});

test('nobody stands at the counter twice, and all are still there when the player returns', () => {
  const order = (id: number) => new Task({ id, parts: { 'coin-1': 1 } });
  const guestsOf = (...batches: readonly Task[][]) => {
    const { collection, addOrders } = orderList();
    collection.sortStrategy = new TailTaskSortStrategy();
    for (const batch of batches) addOrders(batch);
    return batches
      .flat()
      .map((task) => collection.getTaskView(task)!.node.need(SpineSpeakerComponent).node.name);
  };
  // By themselves, the first two would bring the same guest.
  const orders = [order(1), order(16), order(2), order(3)];
  const guests = guestsOf(orders.slice(0, 2), orders.slice(2));
  expect(new Set(guests).size).toBe(4);
  // One order is done. The new one would bring the guest of the third, and is added before it.
  expect(guestsOf([order(5), ...orders.slice(1)]).slice(1)).toEqual(guests.slice(1));
});

test('even a high reward fits on its tag and on the button', async () => {
  const reward = [{ type: 'resources', name: 'coin', amount: 453 }];
  const { node } = orderCard(new Task({ id: 1, parts: { 'coin-1': 1 }, reward }));
  scenes.keep(tree('scene', {}, node));
  await passTime(0.1);
  for (const name of ['price', 'pay']) {
    const tag = node.child('body').child(name);
    const words = tag.child('column');
    expect(words.width * words.scale).toBeLessThan(tag.width - 8);
  }
});

test('a tap on a wanted item is announced by the list, with the type of the item', () => {
  const { collection } = orderList();
  collection.sortStrategy = new TailTaskSortStrategy();
  const task = new Task({ id: 1, parts: { 'coin-1': 1, 'coin-2': 2 } });
  collection.addTaskViews([{ task, view: orderCard(task) }]);
  const asked: unknown[] = [];
  collection.node.on(TaskCollectionViewComponent.EVENT_ENTITY_CLICK, (type) => asked.push(type));
  for (const { node } of collection.getTaskPartViews(task, 'coin-2'))
    for (const click of node.child('info').need(Button).clicks) click();
  expect(asked).toEqual(['coin-2', 'coin-2']);
});

/** Shows a list with one order on an upright phone. */
function showOrder() {
  const { node, collection, arrange } = orderList();
  collection.sortStrategy = new TailTaskSortStrategy();
  arrange({ x: 0, y: 300, width: 700, height: 184 }, false);
  scenes.keep(tree('scene', {}, node));
  const task = new Task({ id: 1, parts: { 'coin-1': 1 } });
  collection.addTaskViews([{ task, view: orderCard(task) }]);
  const update = () => collection.updateTaskViews([task]);
  update();
  return { node, arrange, update, order: collection.getTaskView(task)!.node };
}

test('the orders leave space for a task of the house while the player can pay for it', async () => {
  const { node, order } = showOrder();
  const gap = async () => {
    await passTime(1);
    return order.placeIn(node).x - order.width / 2 + node.width / 2;
  };
  expect(await gap()).toBeGreaterThan(houseTask.node.width);
  void houseTask.hide();
  expect(await gap()).toBe(0);
  void houseTask.show();
  expect(await gap()).toBeGreaterThan(houseTask.node.width);
});

test('when the phone is turned, even a moving order is in its new place at once', async () => {
  const { node, order, arrange, update } = showOrder();
  // Orders move only after the list has first been shown.
  update();
  await passTime(0.2);
  void houseTask.hide();
  await passTime(0.5);
  expect(order.scaleX).not.toBe(1);
  arrange({ x: -400, y: 0, width: 376, height: 600 }, true);
  const look = () => ({ ...order.placeIn(node), scale: order.scale });
  const first = look();
  expect(first.scale).toBe(1);
  await passTime(1);
  expect(look()).toEqual(first);
});

test('the first guest keeps the hat when the phone is held across', async () => {
  const { node, order, arrange } = showOrder();
  void houseTask.hide();
  arrange({ x: -400, y: 0, width: 376, height: 600 }, true);
  await passTime(1);
  const top = (1 - node.anchorY) * node.height;
  expect(top - order.placeIn(node).y - order.height / 2).toBeCloseTo(90);
});
