import { afterEach, expect, test, vi } from 'vitest';
import { ifInTime } from './ifInTime';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('the start waits for an answer, not for a failure, and three seconds for silence', async () => {
  vi.useFakeTimers();
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  expect(await ifInTime(Promise.resolve(5))).toBe(5);
  expect(await ifInTime(Promise.reject(new Error('No store')))).toBeNull();
  expect(warn).toHaveBeenCalledWith('Error: No store');
  const begin = Date.now();
  const silent = ifInTime(new Promise<number>(() => {}));
  await vi.advanceTimersToNextTimerAsync();
  expect([await silent, Date.now() - begin]).toEqual([null, 3000]);
});
