import { expect, test } from 'vitest';
import { EVENINGS, FOUR_VISITS, playDays } from './playDays';

// The referee checks every move, so a fault of the board ends the game with an error.
test.each(['1', '2', '3'])(
  'player %s always has something to do, and page 5 waits for the second day',
  async (seed) => {
    const { visits } = await playDays({ seed, days: 2, hours: FOUR_VISITS });
    expect(visits.filter(({ isStuck }) => isStuck)).toEqual([]);
    expect(visits.at(-1)!.group).toBeGreaterThanOrEqual(10);
    expect(visits[4]!.houseDay).toBeLessThan(5);
  },
);

test('a player who comes each evening can always restore something, and has the first story after three weeks', async () => {
  const { visits } = await playDays({ seed: '1', days: 21, hours: EVENINGS });
  expect(visits.filter(({ tasks }) => tasks < 2).length).toBeLessThan(4);
  expect(visits.at(-1)!.story).toBe(2);
});
