import { expect, test, vi } from 'vitest';
import type { Descriptor } from '#core/di/Descriptor';
import { DI } from '#core/di/DI';
import { one } from '#core/di/plain';
import { hasDoneTask, when } from './ConditionConfig';

test.each([
  [1, 0, false],
  [1, 1, true],
  [2, 0, true],
])('on day %i with %i tasks done, the player has done a task: %s', (day, completedCount, expected) => {
  expect(hasDoneTask({ day, completedCount })).toBe(expected);
});

test.each([
  [true, 'DoShowTournamentWindow'],
  [false, 'ShowToBeContinuedWindow'],
])('while a tournament is on: %s, only %s runs', async (isOn, expected) => {
  const call = vi.fn();
  const table: Record<string, Descriptor<unknown>> = {
    ActionManager: one(() => ({ call })),
    MetaGameManager: one(() => ({ modules: { tournament: { isAvailable: () => isOn } } })),
    Start: when('TournamentCondition', 'DoShowTournamentWindow', 'ShowToBeContinuedWindow'),
  };
  await new DI(table).create('Start' as 'ActionManager').run('Start');
  expect(call.mock.calls).toEqual([[expected, {}]]);
});
