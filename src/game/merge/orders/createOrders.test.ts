import { describe, expect, it } from 'vitest';
import type { TaskRecord } from '#board/tasks/registries/TaskRegistry';
import { createOrders } from './createOrders';
import { OrderKeys } from './orderFiles';

const coins = () => [{ type: 'resources', name: 'coin', amount: 5 }];
const order = (type: OrderKeys, id: number, part: string, filter?: string[]): TaskRecord => ({
  id,
  type,
  filter,
  parts: { [part]: 1 },
  reward: coins(),
});

const files: Readonly<Record<string, TaskRecord[]>> = {
  'tasks/configs/base/{group}': [1, 2].map((id) => order(OrderKeys.Base, id, `base-${id}`)),
  'tasks/configs/middle/0': [
    order(OrderKeys.Middle, 1, 'a-1', ['tool-box-4']),
    order(OrderKeys.Middle, 2, 'b-1', ['tool-box-5']),
    order(OrderKeys.Middle, 3, 'base-1', ['tool-box-5']),
    order(OrderKeys.Middle, 4, 'c-1', ['garden-box-4']),
  ],
  'tasks/configs/low/0': [order(OrderKeys.Low, 1, 'b-1', ['tool-box-5'])],
  'tasks/configs/trash/0': [order(OrderKeys.Trash, 1, 'd-1', ['ruby-1', 'ruby-1'])],
  'tasks/configs/meta/0': [
    order(OrderKeys.Meta, 1, 'dog-items-8', ['1']),
    order(OrderKeys.Meta, 2, 'x-1', ['2']),
  ],
};

function setUp(saved: object = {}) {
  const game = { isAllowed: true, isEvent: false, board: ['tool-box-5', 'ruby-1', 'ruby-1'] };
  const { collection } = createOrders({
    createLoader: ({ path }) => ({ load: async () => {}, get: () => files[path] }),
    entityResolver: {
      findByComponent: ([key]) =>
        game.board.filter((type) => key !== 'charge' || type.includes('box')).map((type) => ({ type })),
    },
    getStoryTask: () => ({ id: 1 }),
    needsOrders: () => game.isAllowed,
    isEventAvailable: () => game.isEvent,
  });
  collection.parse(saved);
  const offer = () => {
    collection.fillTasks();
    return collection.getAvailableTasks().map(({ type, id }) => `${type} ${id}`);
  };
  return { game, collection, offer };
}

describe('the orders', () => {
  it('are only base and story orders until group 10, then also orders for the items of the board', () => {
    const { collection, offer } = setUp({ base: { group: 9 } });
    expect(offer()).toEqual(['base 1', 'base 2', 'meta 1']);
    for (const task of collection.getAvailableTasks())
      if (task.type === 'base') collection.completeTask(task);
    // There is no low order, because it would ask for the same items as the middle one.
    expect(offer()).toEqual(['base 1', 'middle 2', 'trash 1', 'meta 1']);
  });

  it('are not added while the story needs no coins, except for its own, but those on offer stay after a restart', () => {
    const { game, offer } = setUp();
    game.isAllowed = false;
    expect(offer()).toEqual(['meta 1']);

    const before = setUp({ base: { group: 10 } });
    const offered = before.offer();
    expect(offered).toEqual(['base 1', 'middle 2', 'trash 1', 'meta 1']);
    const after = setUp(before.collection.serialize() as object);
    after.game.isAllowed = false;
    expect([after.offer(), after.offer()]).toEqual([offered, offered]);
    after.collection.completeTask(after.collection.getAvailableTasks()[0]!);
    expect(after.offer()).toEqual(offered.slice(1));
  });

  it('give cups instead of coins during the event', () => {
    const { game, collection, offer } = setUp();
    const paid = () => {
      offer();
      return new Set(collection.getAvailableTasks().flatMap(({ reward }) => reward.map(({ name }) => name)));
    };
    game.isEvent = true;
    expect(paid()).toEqual(new Set(['cup']));
    game.isEvent = false;
    expect(paid()).toEqual(new Set(['coin']));
  });
});
