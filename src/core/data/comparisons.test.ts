import { expect, test } from 'vitest';
import { type Comparer, comparisons } from './comparisons';

test.each<[a: unknown, comparer: Comparer, b: unknown, holds: boolean]>([
  [5, '>=', 5, true],
  [new Date(1), '<', new Date(2), true],
  // What is not there is neither less nor more.
  [null, '<', 5, false],
  [5, '>', undefined, false],
  [0, '<=', null, false],
  [null, '=', null, true],
  [null, '!=', 0, true],
  ['5', '=', 5, false],
])('%s %s %s: %s', (a, comparer, b, holds) => {
  expect(comparisons[comparer](a, b)).toBe(holds);
});
