import { expect, test, vi } from 'vitest';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { Task } from '#board/tasks/Task';
import { TestBoard } from '#board/testing/TestBoard';
import { boardSounds } from './boardSounds';

test('the bell rings for each order that gets ready, but not for those that were ready before', async () => {
  const play = vi.fn();
  const row = boardSounds()
    .map((sound) => sound(play))
    .find(({ state }) => state === TaskSystem.STATE_UPDATE_TASKS)!;
  const rings = async (...tasks: Task[]) => {
    const { world } = new TestBoard();
    world.pushState(TaskSystem.STATE_UPDATE_TASKS, { tasks, entities: [] });
    for (const { animation } of row.build(world).flat()) await animation.run();
    return play.mock.calls.splice(0).length;
  };
  const [first, second] = [1, 2].map((id) => new Task({ id, type: 'base', group: 0, parts: { ruby: id } }));
  const count = (ruby: number) => [first!, second!].forEach((task) => task.updateState({ ruby }));
  count(1);
  expect(await rings(first!, second!)).toBe(0);
  count(2);
  expect(await rings(second!)).toBe(1);
  expect(await rings(first!, second!)).toBe(0);
  count(0);
  expect(await rings(first!, second!)).toBe(0);
  count(1);
  expect(await rings(first!, second!)).toBe(1);
});
