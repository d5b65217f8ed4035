import { expect, test } from 'vitest';
import type { Services } from '#core/di/Services';
import { Node } from '#engine/nodes/Node';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { executeTask, goToTaskAndShowIt } from './taskActions';
import { AdventureTask } from './tasks/AdventureTask';

test.each([
  ['a task that is paid on the board is shown in the house', true, ['LoadMainSceneWithDelay', 'pay']],
  ['a player who has spent the coins meanwhile stays on the board and gets a message', false, ['pay']],
])('%s', async (_, canExecuteTask, expected) => {
  const done: string[] = [];
  const tasks = { canExecuteTask: () => canExecuteTask, completeTask: async () => done.push('pay') };
  const services = {
    ActionManager: { run: async (name: string) => done.push(name) },
    MetaGameManager: { modules: { tasks } },
  } as unknown as Services;
  await executeTask(services, { task: new AdventureTask({ id: 1 }) });
  expect(done).toEqual(expected);
});

test('the window of a task does not open on the board if the player goes there while the camera moves', async () => {
  defineScene('Board', () => new Node());
  const done: string[] = [];
  const run = async (name: string) => {
    done.push(name);
    await scenes.load('Board');
  };
  const services = { ActionManager: { run } } as unknown as Services;
  await goToTaskAndShowIt(services, { task: new AdventureTask({ id: 1 }) });
  expect(done).toEqual(['GoToTask']);
});
