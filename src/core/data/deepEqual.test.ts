import { expect, test } from 'vitest';
import { deepEqual } from './deepEqual';

test.each<[boolean, unknown, unknown]>([
  [true, [1, { x: 2 }], [1, { x: 2 }]],
  [true, { x: undefined, y: 1 }, { y: 1, z: 2 }],
  [false, { x: 1 }, { x: 1, y: 2 }],
  [false, [1, 2], [1]],
  [false, [], {}],
  [false, 0, false],
  [false, null, 0],
  [false, Number.NaN, Number.NaN],
])('%s: %j and %j', (expected, a, b) => {
  expect(deepEqual(a, b)).toBe(expected);
});
