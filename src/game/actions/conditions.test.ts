import '#engine/testing/device';
import { expect, test, vi } from 'vitest';
import type { Services } from '#core/di/Services';
import { hasDoneTask, when } from './conditions';

test.each([
  [1, 0, false],
  [1, 1, true],
  [2, 0, true],
])('on day %i with %i tasks done, the player knows the game: %s', (day, completedCount, expected) => {
  expect(hasDoneTask({ day, completedCount })).toBe(expected);
});

test.each([
  [true, 'DoShowTournamentWindow'],
  [false, 'ShowToBeContinuedWindow'],
])('while a tournament is on: %s, only %s runs', async (isOn, expected) => {
  const run = vi.fn();
  const modules = { tournament: { isAvailable: () => isOn } };
  const services = { ActionManager: { run }, MetaGameManager: { modules } } as unknown as Services;
  const act = when('TournamentCondition', 'DoShowTournamentWindow', 'ShowToBeContinuedWindow');
  await act(services, {});
  expect(run.mock.calls).toEqual([[expected]]);
});
