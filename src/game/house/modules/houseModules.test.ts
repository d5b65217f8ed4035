import { afterEach, expect, test, vi } from 'vitest';
import { AssetError } from '#engine/assets/AssetError';
import { MetaGame } from '#framework/meta-game/MetaGame';
import { amountOf } from '#game/player/amountOf';
import type { Reward } from '#game/player/Reward';
import { newItems } from '#game/testing/newItems';
import { createTaskConfigs } from '#game/testing/taskConfigs';
import { time } from '#system/time';
import { createPayHandlers } from '../tasks/UserItemPayHandler';
import { placeOfNewPage, viewAtHome } from '../viewAtHome';
import { houseModules } from './houseModules';
import { TaskMetaModule } from './TaskMetaModule';

afterEach(() => {
  time.setNow(null);
  vi.restoreAllMocks();
});

interface Situation {
  saved?: Record<string, unknown>;
  coins?: number;
  lastDay?: number;
  configs?: ReturnType<typeof createTaskConfigs>;
}

/** Creates the modules of a player with the given progress. */
async function open({ saved = {}, coins = 0, lastDay = 38, configs = createTaskConfigs() }: Situation = {}) {
  const items = newItems();
  const give = (spec: string, name: string, amount: number) =>
    items.charge([items.create({ spec, name, amount })]);
  if (coins > 10) give('resources', 'coin', coins - 10);
  const stored = structuredClone(saved);
  const rewards: (readonly [string | undefined, string[]])[] = [];
  const onShortage = vi.fn();
  const board: string[] = [];
  const modules = houseModules({
    ...configs,
    lastDay,
    onShortage,
    entities: { hasEntityByType: (types) => types.some((type) => board.includes(type)) },
    payHandlers: createPayHandlers(items),
    rewardHandler: {
      take: (list: readonly Reward[], source) => rewards.push([source, list.map(({ name }) => name)]),
    },
  });
  const service = {
    syncData: async () => saved,
    save: async (changed: object) => void Object.assign(stored, structuredClone(changed)),
  };
  await new MetaGame({ key: 'common', scene: 'Merge', service, modules }).init();
  const offered = () => modules.tasks.getTasks().map(({ id }) => id);
  const coinsLeft = () => amountOf(items, 'coin');
  return { ...modules, stored, rewards, board, offered, coinsLeft, give, onShortage };
}

const dayOne = (...ids: number[]) => ({ tasks: { base: { day: 1, isStarted: true, ids } } });

test('the last task of a day brings its rewards and the next day without a pause in between', async () => {
  const { tasks, stored, rewards, offered } = await open({ saved: dayOne(1, 2, 3, 4), coins: 1000 });
  const completed = vi.fn();
  tasks.events.on(TaskMetaModule.EVENT_COMPLETE_TASK, completed);
  const [last] = tasks.getTasks();
  const done = tasks.completeTask(last!);
  // If the game is killed at this moment, the same day opens again.
  const again = await open({ saved: structuredClone(stored) });
  expect(stored.tasks).toMatchObject({ base: { day: 2, isStarted: false, ids: [] } });
  expect(stored.map).toEqual({ gate: 3 });
  await done;
  expect(rewards).toEqual([
    ['new_day', ['chest-1']],
    ['task', ['experience']],
  ]);
  expect(completed).toHaveBeenCalledExactlyOnceWith({ task: last, isCompletedDay: true });
  expect(tasks.getCompletedDay()?.id).toBe(1);
  expect(offered()).toEqual(again.offered());
  expect(offered()).toContain(6);
  expect(tasks.isAddedNewTask).toBe(true);
});

test('a task is offered when all that it depends on are done, and can be paid and done only once', async () => {
  const { tasks, rewards, offered, coinsLeft, give, onShortage } = await open();
  expect(offered()).toEqual([1]);
  const [first] = tasks.getTasks();
  await tasks.completeTask(first!);
  expect([coinsLeft(), offered()]).toEqual([0, [2, 3]]);

  const [gate] = tasks.getTasks();
  give('resources', 'coin', 24);
  await tasks.completeTask(gate!);
  expect([coinsLeft(), offered()]).toEqual([24, [2, 3]]);
  expect(onShortage).toHaveBeenCalledExactlyOnceWith(gate);
  give('resources', 'coin', 26);
  await Promise.all([tasks.completeTask(gate!), tasks.completeTask(gate!)]);
  expect(coinsLeft()).toBe(25);
  expect(rewards).toHaveLength(2);
});

test('a day whose file cannot be loaded is not finished, needs orders, and is loaded later', async () => {
  time.setNow(0);
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const configs = createTaskConfigs();
  const load = configs.days.load.bind(configs.days);
  let isOnline = true;
  configs.days.load = (day) =>
    isOnline ? load(day) : Promise.reject(new AssetError({ kind: 'failed', path: `days/${day}` }));
  const saved = dayOne(1, 2, 3);
  const { tasks, offered, stored, rewards } = await open({ saved, coins: 1000, lastDay: 2, configs });
  isOnline = false;
  for (const task of tasks.getTasks()) await tasks.completeTask(task);
  await tasks.completeTask(tasks.getTasks()[0]!);
  await vi.waitFor(() =>
    expect(warn).toHaveBeenCalledWith(expect.stringContaining('later'), expect.anything()),
  );
  expect([offered(), tasks.needsOrders([]), rewards.length]).toEqual([[], true, 3]);
  expect(stored.tasks).toMatchObject({ base: { day: 2, ids: [] } });

  const opened = vi.fn();
  tasks.events.on(TaskMetaModule.EVENT_OPEN_TASKS, opened);
  isOnline = true;
  time.setNow(10_000);
  await vi.waitFor(() => expect(opened).toHaveBeenCalled());
  expect(offered()).toContain(6);
});

test('a day is over if a new version no longer has the tasks that were left', async () => {
  const { stored, rewards } = await open({ saved: dayOne(1, 2, 3, 4, 5, 777) });
  expect(rewards).toEqual([['new_day', ['chest-1']]]);
  expect(stored.tasks).toMatchObject({ base: { day: 2, ids: [] } });
});

test('after the last day there are no tasks, and no orders are needed', async () => {
  const pays = (amount: number) => [{ reward: [{ type: 'resources', name: 'coin', amount }] }];
  const day = (number: number, coins = 0) =>
    open({ saved: { tasks: { base: { day: number } } }, lastDay: 2, coins });
  const last = await day(2, 200);
  expect(last.tasks.getTaskDayState()).toMatchObject({ isAvailable: true, isLastAvailable: true });
  // The tasks of the day cost 298 coins.
  expect([97, 98].map((coins) => last.tasks.needsOrders(pays(coins)))).toEqual([true, false]);
  expect((await day(1, 10_000)).tasks.needsOrders([])).toBe(true);
  const after = await day(3);
  expect([after.offered(), after.tasks.needsOrders([])]).toEqual([[], false]);
});

test('after the very last day, the story is over, and no further day is loaded', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const end = async (day: number, lastDay: number, ...ids: number[]) =>
    open({ saved: { tasks: { base: { day, ids } } }, lastDay, coins: 1000 });
  const { tasks } = await end(48, 48, 439, 440, 441, 442, 443);
  await tasks.completeTask(tasks.getTasks()[0]!);
  const again = await end(49, 48);
  const states = [tasks, again.tasks, (await end(39, 38)).tasks].map((each) => each.getTaskDayState());
  expect(states.map(({ isStoryEnd }) => isStoryEnd)).toEqual([true, true, false]);
  // Stories that need a piece from the board can still be told.
  expect(again.tasks.isStoryReady(4)).toBe(true);
  expect(again.tasks.getCollection('base').isCompletedTasks([251, 444])).toBe(true);
  expect(warn).not.toHaveBeenCalled();
});

test('a story that needs a piece from the board is told when the piece is made', async () => {
  // Task 25 belongs to an earlier day, so it counts as done.
  const saved = { tasks: { base: { day: 5 } } };
  const { tasks, board, offered, give, stored } = await open({ saved });
  expect([tasks.isStoryReady(1), tasks.isStoryReady(2)]).toEqual([false, true]);
  expect(offered()).not.toContain(1);
  board.push('delivery-1');
  expect(offered()).toContain(1);
  expect(tasks.getFilteredTasks().map(({ id }) => id)).not.toContain(1);
  give('meta', 'dog-house', 1);
  const story = tasks.getFilteredTasks().at(-1)!;
  expect([story.id, tasks.isStoryReady(1)]).toEqual([1, true]);
  await tasks.completeTask(story);
  expect(stored.tasks).toMatchObject({ delivery: { id: 2, isStarted: false } });
  expect(tasks.canExecuteTask(story)).toBe(false);
});

test.each([
  ['a game that was killed during the arrival begins with it again', 1, false, 'fountain_circle', undefined],
  ['afterwards the player comes back to where they were', 1, true, 'gate_sign', undefined],
  ['when a page begins, its place is the next one to be seen', 2, false, 'gate_sign', 'drive_leaves'],
])('%s', async (_, day, isStarted, view, start) => {
  const object = { camera: { point: { path: 'gate_sign', target: 'camera' } } };
  const modules = await open({ saved: { object, tasks: { base: { day, ids: [], isStarted } } } });
  expect([viewAtHome(modules)?.path, placeOfNewPage(modules)?.path]).toEqual([view, start]);
});

test('after the last day, no day begins, even if a story waits for its piece', async () => {
  const modules = await open({ saved: { tasks: { base: { day: 6 } } }, lastDay: 5 });
  modules.board.push('delivery-1');
  expect([modules.offered(), placeOfNewPage(modules)]).toEqual([[1], undefined]);
});
