import { afterEach, beforeEach, expect, test } from 'vitest';
import { time } from '#system/time';
import { Input } from '../../input/Input';
import { Task } from '../../tasks/Task';
import { TestBoard } from '../../testing/TestBoard';
import { LockSystem } from '../lock-system/LockSystem';
import { CompleteTimerInputHandler, CompleteTimerSystem } from './CompleteTimerSystem';
import { OnLockUpdateTimerByTaskSystem } from './OnLockUpdateTimerByTaskSystem';
import { OnLockUpdateUnlockResourceByTaskSystem } from './OnLockUpdateUnlockResourceByTaskSystem';
import { TimerSystem } from './TimerSystem';
import { UpdateUnlockResourceChargeTimerHandler } from './UpdateUnlockResourceChargeTimerHandler';

const START = 1_700_000_000_000;
beforeEach(() => time.setNow(START));
afterEach(() => time.setNow(null));

const crystals = (amount: number) => ({ type: 'resources/crystal', amount });

function setUp(duration: number, initial: number, others: object = {}) {
  const board = new TestBoard();
  const { world } = board;
  const entity = board.put('a1', 0, 0, {
    components: {
      lock: { type: 'task' },
      timer: { duration },
      reduceUnlockByResource: {},
      unlockByResource: { task: crystals(initial) },
      ...others,
    },
  });
  const timers = new TimerSystem({ world, handlers: [new UpdateUnlockResourceChargeTimerHandler()] });
  const price = () => entity.getComponent('unlockByResource')!.getUnlockResource('task');
  return { board, world, entity, timers, price };
}

const charge = { maxPartCount: 5, currentPartCount: 3, partRestoreDurations: [90_000] };

test.each([
  ['by the time left', 7, 480_000, 280_000, {}, 3],
  ['by the minutes until a charge is restored', 10, 90_000, 50_000, { charge }, 30],
  [
    'by the time left, when a charge is never restored',
    6,
    60_000,
    30_000,
    { charge: { ...charge, partRestoreDurations: [] } },
    3,
  ],
  ['at nothing, when there is nothing to wait for', 6, 0, 0, {}, 0],
])('a lock is priced %s', (_, initial, duration, passed, others, expected) => {
  const { timers, price } = setUp(duration, initial, others);
  time.setNow(START + passed);
  expect(timers.tick()).toBe(true);
  expect(price()).toEqual(crystals(expected));
  expect(timers.tick()).toBe(false);
});

test('a timer that the player completes is reported with the next tick', () => {
  const { board, world, entity, timers } = setUp(60_000, 0);
  const input = new Input({
    type: CompleteTimerInputHandler.INPUT_TYPE_COMPLETE_TIMER,
    data: { entity, cell: board.cell(0, 0) },
  });
  expect(new CompleteTimerInputHandler().handle(input, null, world)).toBe(true);
  board.run(new CompleteTimerSystem({ world }));
  expect(timers.tick()).toBe(true);
  expect(world.pushed(TimerSystem.STATE_TIMER_EXPIRED)).toMatchObject([board.spot(0, 0)]);
  expect(entity.getComponent('timer')).toBeNull();
  expect(new CompleteTimerInputHandler().handle(input, null, world)).toBe(false);
});

test('the duration and the price of a delivery come from its task, if that has them', () => {
  const { board, world, entity, price } = setUp(5000, 10, { task: {} });
  const lockAgain = (payload: Task['payload']) => {
    entity.getComponent('task')!.task = new Task({ payload });
    entity.getComponent('task')!.enable = true;
    board.run(
      new LockSystem({ world, lockTable: { task: { layers: [5], components: ['task'] } } }),
      new OnLockUpdateUnlockResourceByTaskSystem({ world }),
      new OnLockUpdateTimerByTaskSystem({ world }),
    );
    return [entity.getComponent('timer')!.duration, price()?.amount];
  };
  expect(lockAgain({})).toEqual([5000, 10]);
  expect(lockAgain({ timer: { duration: 18_750_000 }, unlockResource: { task: crystals(125) } })).toEqual([
    18_750_000, 125,
  ]);
});
