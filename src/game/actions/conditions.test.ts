import '#engine/testing/device';
import { expect, test } from 'vitest';
import { hasDoneTask } from './conditions';

test.each([
  [1, 0, false],
  [1, 1, true],
  [2, 0, true],
])('on day %i with %i tasks done, the player knows the game: %s', (day, completedCount, expected) => {
  expect(hasDoneTask({ day, completedCount })).toBe(expected);
});
