import { afterEach, expect, it } from 'vitest';
import { time } from '#system/time';
import { Task } from './Task';
import { TailTaskSortStrategy } from './taskSorting';

afterEach(() => time.setNow(null));

it('puts incomplete orders of the story first and complete orders last', () => {
  /** Creates an order for three items, some of which were added at the given time. */
  const order = (id: string, got: number, at: number, type = 'base') => {
    time.setNow(1000);
    const task = new Task({ id, type, parts: { a: 3 } });
    time.setNow(1000 + at);
    task.updateState({ a: got });
    return task;
  };
  const tasks = [
    order('ready late', 3, 50),
    order('half', 1, 10),
    order('ready story', 3, 20, 'meta'),
    order('half late', 2, 30),
    order('none', 0, 40),
    order('story', 2, 60, 'meta'),
  ];
  expect(new TailTaskSortStrategy(['meta']).sort(tasks).map(({ id }) => id)).toEqual([
    'story',
    'none',
    'half',
    'half late',
    'ready story',
    'ready late',
  ]);
});
