import { afterEach, expect, test, vi } from 'vitest';
import { time } from './time';

afterEach(() => {
  time.setNow(null);
  vi.useRealTimers();
});

test('a time-out longer than a native one waits its whole length, and one of 0 ms comes in a later task', () => {
  vi.useFakeTimers();
  const [month, soon] = [vi.fn(), vi.fn()];
  const days = 24 * 3600 * 1000;
  time.timeout(month, 30 * days);
  time.timeout(soon, 0);
  expect(soon).not.toHaveBeenCalled();
  vi.advanceTimersByTime(30 * days - 1);
  expect(soon).toHaveBeenCalledOnce();
  expect(month).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(month).toHaveBeenCalledOnce();
});

test('a clock set by hand runs what is due in order, each at its own time', () => {
  time.setNow(1000);
  const seen: [string, number][] = [];
  const log = (name: string) => () => void seen.push([name, time.now()]);
  time.timeout(log('late'), 500);
  time.timeout(() => {
    log('early')();
    time.timeout(log('chained'), 100);
  }, 200);
  const cancelled = time.timeout(log('cancelled'), 300);
  time.cancel(cancelled);
  time.setNow(1400);
  time.setNow(5000);
  expect(seen).toEqual([
    ['early', 1200],
    ['chained', 1300],
    ['late', 1500],
  ]);
});
