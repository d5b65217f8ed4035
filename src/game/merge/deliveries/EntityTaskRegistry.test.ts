import { expect, it } from 'vitest';
import { EntityTaskRegistry } from './EntityTaskRegistry';

/** The number of records in each list. */
const lists: Record<string, number> = { common: 20, 2: 3 };

it.each([
  ['the next common task', { type: 'common', taskId: 3 }, null, false, 'common', '4'],
  ['the first again after the last', { type: 'common', taskId: 20 }, null, false, 'common', '1'],
  ['a task of the current story task', { type: 'common', taskId: 3 }, 2, false, '2', '1'],
  ['a common task when the story task can be completed', { type: '2', taskId: 1 }, 2, true, 'common', '1'],
  ['a common task when there is no story task', { type: 'common', taskId: 0 }, null, true, 'common', '1'],
])('returns %s', (_, latest, story, isReady, type, id) => {
  let stored = latest;
  const registry = new EntityTaskRegistry({
    deliveries: {
      getTask: (list, number) => (Number(number) <= (lists[list] ?? 0) ? { type: list, id: number } : null),
      serialize: () => stored,
      setData: (data) => {
        stored = data;
      },
    },
    getStoryTask: () => (story === null ? null : { id: story }),
    isStoryTaskReady: () => isReady,
  });
  expect(registry.switchToNextTask()).toMatchObject({ type, id });
  expect(stored).toEqual({ type, taskId: Number(id) });
});
