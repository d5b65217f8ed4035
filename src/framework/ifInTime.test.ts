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
  const silent = ifInTime(new Promise<number>(() => {})).then((answer) => [answer, Date.now() - begin]);
  await vi.advanceTimersByTimeAsync(5000);
  expect(await silent).toEqual([null, 3000]);
});
