import { describe, expect, it } from 'vitest';
import type { TaskQuery } from '../TaskQuery';
import { FilterTaskRegistry } from './FilterTaskRegistry';
import {
  ChargeTaskFilter,
  type ITaskFilter,
  LimitTaskFilter,
  LineTaskFilter,
  PartTaskFilter,
  TaskFilter,
  UncompletedTaskFilter,
} from './taskFilters';
import type { TaskRecord } from './TaskRegistry';

const info = (type: string) => {
  const [line = '', level] = type.split('-');
  return { line, lineNumber: Number(level) };
};

/** Two orders for each level of two generators, and one that asks for nothing. */
const records: TaskRecord[] = [
  { id: 1, filter: ['box-1'], parts: { a: 1 } },
  { id: 2, filter: ['box-1'], parts: { b: 1 } },
  { id: 3, filter: ['box-2'], parts: { a: 1, c: 1 } },
  { id: 4, filter: ['box-2'], parts: { c: 1 } },
  { id: 5, filter: ['tin-1'], parts: { d: 1 } },
  { id: 6, filter: ['tin-2'], parts: { d: 1 } },
  { id: 7 },
];

describe('FilterTaskRegistry', () => {
  it.each<[string, ITaskFilter, TaskQuery, number[]]>([
    [
      'those of the highest level that the generators reach',
      new ChargeTaskFilter(info),
      { filter: ['tin-1', 'box-9'] },
      [7, 3, 4, 5],
    ],
    ['all, without a list of generators', new ChargeTaskFilter(info), {}, [1, 2, 3, 4, 5, 6, 7]],
    ['none for a generator while all are at rest', new ChargeTaskFilter(info), { filter: [] }, [7]],
    ['none of a line without a generator', new ChargeTaskFilter(info), { filter: ['box-1'] }, [7, 1, 2]],
    ['as many as a line can still offer', new LineTaskFilter(info), { lineSlots: { box: 3 } }, [1, 2, 3, 7]],
    [
      'those whose items no other order asks for',
      new PartTaskFilter(),
      { requiredParts: new Set(['a', 'd']) },
      [2, 4, 7],
    ],
    [
      'those that were not completed recently',
      new UncompletedTaskFilter(),
      { completed: [1, 3] },
      [2, 4, 5, 6, 7],
    ],
    ['the first few', new LimitTaskFilter(), { limit: 2 }, [1, 2]],
    [
      'those whose conditions the board meets',
      new TaskFilter(),
      { filter: ['box-1', 'tin-2'] },
      [1, 2, 6, 7],
    ],
    [
      'those that were offered before, first of all',
      new LimitTaskFilter(),
      { limit: 1, activatedTasks: [6, 99, 2] },
      [6, 2, 1],
    ],
  ])('returns %s', (_, filter, query, ids) => {
    const taskLoader = { load: async () => {}, get: () => records };
    const tasks = new FilterTaskRegistry({ taskLoader, filters: [filter] }).getTasks(query);
    expect(tasks.map(({ id }) => id)).toEqual(ids);
  });

  it('needs a type as often as the condition lists it', () => {
    const chess: TaskRecord[] = [{ id: 1, filter: ['chess', 'chess'] }];
    const fits = (filter: string[]) => new TaskFilter().getTasks(chess, { filter }).length === 1;
    expect([fits(['chess']), fits(['chess', 'x', 'chess'])]).toEqual([false, true]);
  });
});
