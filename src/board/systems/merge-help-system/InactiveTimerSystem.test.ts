import { expect, test } from 'vitest';
import { Input } from '../../input/Input';
import { InputSystem } from '../../input/InputSystem';
import { TestBoard } from '../../testing/TestBoard';
import { InactiveEveryTimerStrategy, InactiveTimerSystem } from './InactiveTimerSystem';

function setUp(...intervals: (number | undefined)[]) {
  const board = new TestBoard();
  const { world } = board;
  const system = new InactiveTimerSystem({
    world,
    strategies: intervals.map(
      (inactiveEverySeconds) => new InactiveEveryTimerStrategy({ world, inactiveEverySeconds }),
    ),
    resetStates: [InputSystem.STATE],
  });
  const tick = () => {
    const isReported = system.tick();
    const told = board.run(system).pushed(InactiveTimerSystem.STATE_INACTIVE);
    expect(isReported).toBe(told.length > 0);
    return told.map(({ inactiveSeconds }) => inactiveSeconds);
  };
  return { board, system, tick };
}

test.each([
  [[1], [1, 2, 3, 4, 5, 6]],
  [[3], [3, 6]],
  [
    [2, 3],
    [2, 3, 4, 6, 6],
  ],
  [[0], []],
  [[undefined], []],
])('intervals of %j seconds of inactivity are reported', (intervals, expected) => {
  const { tick } = setUp(...intervals);
  expect(Array.from({ length: 6 }, tick).flat()).toEqual(expected);
});

test('an input starts the count of seconds again', () => {
  const { board, system, tick } = setUp(1);
  tick();
  tick();
  new InputSystem({ world: board.world }).process(new Input({ type: 'raw' }));
  board.run(system);
  expect(tick()).toEqual([1]);
});
