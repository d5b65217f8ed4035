import { afterEach, expect, test, vi } from 'vitest';
import { limit } from './limit';

afterEach(() => vi.useRealTimers());

test('a standstill of the page hardly counts, and a limit can be cancelled after it', () => {
  vi.useFakeTimers();
  const [late, cancelled] = [vi.fn(), vi.fn()];
  limit(late, 3000);
  const cancel = limit(cancelled, 3000);
  // After a standstill, browsers first call all functions that have become due.
  vi.runOnlyPendingTimers();
  cancel();
  vi.advanceTimersByTime(2499);
  expect(late).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect([late.mock.calls.length, cancelled.mock.calls.length]).toEqual([1, 0]);
});
