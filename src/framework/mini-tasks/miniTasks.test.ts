import { expect, test, vi } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { settle } from '#system/testing/settle';
import { EmptyState } from '../meta-game/states/EmptyState';
import { StateMetaModule } from '../meta-game/states/StateMetaModule';
import { MiniTask, type MiniTaskOptions } from './MiniTask';
import { MiniTaskCollection } from './MiniTaskCollection';
import { MiniTaskState } from './MiniTaskState';

const tasksOf = (totals: readonly number[], options: MiniTaskOptions = {}) =>
  new MiniTaskCollection({
    tasks: totals.map((total) => new MiniTask({ total, events: ['coin'], autoFinishing: true, ...options })),
  });

test.each([
  ['goes on to the next task', 'coin', 70, {}, [50, 20]],
  ['is dropped by a task that does not finish itself', 'coin', 70, { autoFinishing: false }, [50, 0]],
  ['does not count when it is no coin', 'cup', 70, {}, [0, 0]],
  ['does not count below zero', 'coin', -5, {}, [0, 0]],
  ['counts below zero where that is allowed', 'coin', -5, { positiveOnly: false }, [-5, 0]],
])('what is left of an event %s', (_, event, amount, options, values) => {
  const collection = tasksOf([50, 100], options);
  collection.onEvent(event, amount);
  expect(collection.getTasks().map(({ value }) => value)).toEqual(values);
});

async function start(saved?: object) {
  const player = { level: 5 };
  const from = (level: number) => ({ check: () => player.level >= level });
  const sets = [
    { key: '9', set: { collection: tasksOf([1]), condition: from(9) } },
    { key: '5', set: { collection: tasksOf([50, 100, 100]), condition: from(5) } },
  ];
  const machine = new StateMetaModule({
    defaultState: 'active',
    resetStates: { done: ['active'] },
    states: {
      active: new MiniTaskState({
        setsGetter: new ValueGetter(sets),
        rewardsGetter: new ValueGetter(['bolt', 'box', 'chest']),
        nextStateDone: 'done',
        nextStateTaskComplete: 'reward',
      }),
      reward: new EmptyState({ nextState: 'active' }),
      done: new EmptyState(),
    },
  });
  await machine.init(saved);
  await machine.afterInit();
  const tasks = machine.getState('active');
  /** Claims a reward in the same way as the window of rewards. */
  const claim = async () => {
    const reward = tasks.getUnclaimedReward();
    if (!tasks.isAllTaskCompleted()) machine.getState('reward').changeState();
    tasks.confirmClaimReward();
    await settle();
    return [reward, machine.getCurrentStateKey()];
  };
  return { machine, tasks, claim, player };
}

test('each completed task leads to its reward, also when one event completes several', async () => {
  const { machine, tasks, claim } = await start();
  tasks.emitMetaTaskEvent('coin', 40);
  await settle();
  expect([machine.getCurrentStateKey(), tasks.hasReward()]).toEqual(['active', false]);
  const rewarded = vi.fn();
  machine.events.on(`${StateMetaModule.EVENT_CHANGE_STATE}:reward`, rewarded);
  tasks.emitMetaTaskEvent('coin', 110);
  await settle();
  expect([machine.getCurrentStateKey(), rewarded.mock.calls.length]).toEqual(['reward', 1]);
  expect([await claim(), await claim()]).toEqual([
    ['bolt', 'reward'],
    ['box', 'active'],
  ]);
  expect(rewarded).toHaveBeenCalledTimes(2);
  tasks.emitMetaTaskEvent('coin', 100);
  await settle();
  expect(await claim()).toEqual(['chest', 'done']);
  expect([tasks.hasReward(), tasks.getTasks().map(({ value }) => value)]).toEqual([false, [0, 0, 0]]);
});

test.each([
  ['goes on', { currentSet: '5', claimedRewards: [0], taskProgress: [50, 20] }, 'active', [50, 20, 0]],
  ['brings a reward that was not claimed', { currentSet: '5', taskProgress: [50] }, 'reward', [50, 0, 0]],
  [
    'goes on with a new set when the old one is gone',
    { currentSet: '1', taskProgress: [9] },
    'active',
    [9, 0, 0],
  ],
  ['takes what there is', { currentSet: '5' }, 'active', [0, 0, 0]],
  ['begins anew with unreadable values', { claimedRewards: [0], taskProgress: null }, 'active', [0, 0, 0]],
  ['begins anew with unreadable claims', { claimedRewards: 1, taskProgress: [50] }, 'active', [0, 0, 0]],
])('saved progress %s', async (_, active, state, values) => {
  const { machine, tasks } = await start({ currentState: 'active', states: { active } });
  expect(machine.getCurrentStateKey()).toBe(state);
  expect(tasks.getTasks().map(({ value }) => value)).toEqual(values);
});

test('a player keeps the first set that fits, whatever comes', async () => {
  const { tasks, player } = await start();
  tasks.emitMetaTaskEvent('coin', 1);
  player.level = 9;
  expect(tasks.getTasks()).toHaveLength(3);
  await tasks.onReset();
  expect(tasks.getTasks()).toHaveLength(1);
});
