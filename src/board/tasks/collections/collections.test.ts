import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { time } from '#system/time';
import { FilterTaskRegistry } from '../registries/FilterTaskRegistry';
import { LineTaskFilter, PartTaskFilter, UncompletedTaskFilter } from '../registries/taskFilters';
import { GroupTaskRegistry, type TaskRecord } from '../registries/TaskRegistry';
import type { Task } from '../Task';
import { GroupTaskCollection } from './GroupTaskCollection';
import { MetaTaskCollection } from './MetaTaskCollection';
import { QueueTaskCollection } from './QueueTaskCollection';
import { TaskQuotaGetter } from './TaskQuotaGetter';

const START = 1_000_000_000;
beforeEach(() => time.setNow(START));
afterEach(() => time.setNow(null));

const ids = (tasks: readonly Task[]) => tasks.map(({ id }) => id);
const loaderOf = (records: readonly TaskRecord[]) => ({ load: async () => {}, get: () => records });
const orders = (count: number): TaskRecord[] => Array.from({ length: count }, (_, i) => ({ id: i + 1 }));

describe('GroupTaskCollection', () => {
  const create = (options?: { maxGroup: number; loop: boolean }) =>
    new GroupTaskCollection({
      key: 'base',
      registry: new GroupTaskRegistry({
        load: async () => {},
        get: (group = 0) => [orders(1), orders(5), orders(2)][group],
      }),
      quotaGetter: new TaskQuotaGetter([
        { group: 0, limit: 4 },
        { group: 2, limit: 1 },
      ]),
      ...options,
    });
  const finish = (collection: GroupTaskCollection) => {
    for (const task of collection.getAvailableTasks()) collection.completeTask(task);
    return ids(collection.fillTasks());
  };

  it('offers the next group when one is completed, with as many orders at a time as its quota allows', () => {
    const collection = create({ maxGroup: 3, loop: true });
    expect(ids(collection.fillTasks())).toEqual([1]);
    expect([finish(collection), finish(collection), finish(collection)]).toEqual([[1, 2, 3, 4], [5], [1]]);
    expect([finish(collection), finish(collection), collection.group]).toEqual([[2], [1], 0]);
  });

  it('continues after loading', () => {
    const collection = create();
    collection.parse({ group: 1, completed: ['2'], completedCount: 7 });
    expect(ids(collection.fillTasks())).toEqual([1, 3, 4, 5]);
    collection.completeTask(collection.getAvailableTasks()[0]!);
    const saved = collection.serialize();
    expect(saved).toEqual({ group: 1, activated: [3, 4, 5], completed: [2, 1], completedCount: 8 });
  });
});

describe('QueueTaskCollection', () => {
  const create = (records = orders(9)) =>
    new QueueTaskCollection({
      key: 'middle',
      registry: new FilterTaskRegistry({
        taskLoader: loaderOf(records),
        filters: [new UncompletedTaskFilter(), new PartTaskFilter()],
      }),
      quotaGetter: new TaskQuotaGetter([{ group: 0, limit: 3, cooldownTime: 1000, queueLimit: 4 }]),
      getGroup: () => 0,
    });
  const completeFirst = (collection: QueueTaskCollection) =>
    collection.completeTask(collection.getAvailableTasks()[0]!);

  it('loses a place with each completed order, and gets the places back one by one', () => {
    const collection = create();
    expect(collection.fillTasks()).toHaveLength(3);
    completeFirst(collection);
    expect([collection.countFreeSlots, collection.fillTasks().length]).toEqual([3, 1]);
    completeFirst(collection);
    expect([collection.countFreeSlots, collection.fillTasks().length]).toEqual([2, 0]);
    time.setNow(START + 999);
    expect(collection.fillTasks()).toHaveLength(0);
    time.setNow(START + 1000);
    expect(collection.fillTasks()).toHaveLength(1);
  });

  it('skips an order if others ask for the same items by now', () => {
    const parts = ['cup', 'cup', 'saw', 'fan', 'hat', 'map'];
    const collection = create(parts.map((part, i) => ({ id: i + 1, parts: { [part]: 1 } })));
    expect(ids(collection.fillTasks())).toEqual([1, 3, 4]);
    completeFirst(collection);
    expect(ids(collection.fillTasks({ requiredParts: new Set(['saw', 'fan', 'hat']) }))).toEqual([6]);
  });

  it('offers the same orders after a restart, even if it is saved again before it is filled', () => {
    const before = create();
    before.fillTasks();
    completeFirst(before);
    const saved: unknown = JSON.parse(JSON.stringify(before.serialize()));
    const after = create();
    after.parse(saved);
    expect(after.serialize()).toEqual(saved);
    after.fillTasks();
    expect(ids(after.getAvailableTasks())).toEqual([2, 3, 4]);
  });

  it('offers orders again when all that fit were completed recently', () => {
    const collection = create(orders(1));
    for (let round = 0; round < 3; round++) {
      expect(ids(collection.fillTasks())).toEqual([1]);
      completeFirst(collection);
    }
  });

  it('offers all orders that fit before one comes again, also while it has a place for which none fits', () => {
    const collection = create(orders(3).map((record) => ({ ...record, parts: { cup: 1 } })));
    for (const id of [1, 2, 3, 1]) {
      expect(ids(collection.fillTasks())).toEqual([id]);
      completeFirst(collection);
    }
  });

  it('has one order at a time for each line of generators, also after a restart', () => {
    const lines = orders(4).map((record, i) => ({ ...record, filter: [i < 2 ? 'box-1' : 'tin-1'] }));
    const getInfo = (type: string) => ({ line: type.slice(0, 3), lineNumber: 1 });
    const create = (limit: number) =>
      new QueueTaskCollection({
        key: 'low',
        registry: new FilterTaskRegistry({
          taskLoader: loaderOf(lines),
          filters: [new UncompletedTaskFilter(), new LineTaskFilter(getInfo)],
        }),
        quotaGetter: new TaskQuotaGetter([{ group: 0, limit }]),
        getGroup: () => 0,
        lineConfig: { box: [1, 0, 1], tin: [1, 0, 1] },
        entityInfoGetter: getInfo,
      });
    const collection = create(1);
    expect(ids(collection.fillTasks())).toEqual([1]);
    const after = create(4);
    after.parse(collection.serialize());
    expect(ids(after.fillTasks())).toEqual([1, 3]);
    completeFirst(after);
    expect(ids(after.fillTasks())).toEqual([2]);
  });
});

describe('MetaTaskCollection', () => {
  it('offers each order until it is completed, and never again', () => {
    const create = () =>
      new MetaTaskCollection({
        key: 'meta',
        registry: new FilterTaskRegistry({ taskLoader: loaderOf(orders(1)), filters: [] }),
        quotaGetter: new TaskQuotaGetter([{ group: 0, limit: 1 }]),
        getGroup: () => 0,
      });
    const collection = create();
    collection.fillTasks();
    collection.completeTask(collection.getAvailableTasks()[0]!);
    const after = create();
    after.parse(collection.serialize());
    expect([collection.fillTasks(), after.fillTasks()]).toEqual([[], []]);
  });
});
