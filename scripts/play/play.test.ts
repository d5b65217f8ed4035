import { expect, test } from 'vitest';
import { playDays } from './playDays';

// The player sees to the rules with every move: a fault of the board ends the game with an error.
test.each(['1', '2', '3'])('player %s always has something to do', { timeout: 60_000 }, async (seed) => {
  const { visits } = await playDays({ seed, days: 1 });
  expect(visits.filter(({ isStuck }) => isStuck)).toEqual([]);
  expect(visits.at(-1)!.group).toBeGreaterThanOrEqual(10);
});
