import { expect, test } from 'vitest';
import { Pace } from './Pace';

test.each([
  [50, 60, 50],
  [60.1, 60, 60.1],
  [59.9, 60, 59.9],
  [90, 60, 60],
  [120, 60, 60],
  [144, 60, 58],
  [60.1, 30, 30],
  [90, 30, 30],
])('a screen of %f refreshes a second shows %f frames as %f', (refreshes, rate, frames) => {
  const pace = new Pace();
  let count = 0;
  for (let i = 0; i < 100 * refreshes; i++) if (pace.takes((i * 1000) / refreshes, rate)) count++;
  expect(Math.abs(count / 100 - frames)).toBeLessThan(0.5);
});
