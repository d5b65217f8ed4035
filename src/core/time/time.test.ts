import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { system } from '#system/system';
import { time } from '#system/time';
import { TimeDuration } from './TimeDuration';
import { Timer } from './Timer';
import { TimerEvent } from './TimerEvent';

const START = 1_700_000_000_000;

beforeEach(() => time.setNow(START));
afterEach(() => time.setNow(null));

const listening = (timer: Timer) => {
  const complete = vi.fn();
  timer.events.on(Timer.EVENT_COMPLETE, complete);
  return complete;
};

test('a timer counts down and completes once', () => {
  const timer = new Timer(10);
  const complete = listening(timer);
  expect(timer.getTime()).toBe(10);
  time.setNow(START + 5000);
  expect(timer.getTime()).toBe(5);
  time.setNow(START + 60_000);
  expect(complete).toHaveBeenCalledOnce();
  expect(timer.isComplete()).toBe(true);
});

test('a timer that ended in the past completes on a later turn, a destroyed one never', () => {
  const past = new Timer(10, new Date(START - 20_000));
  const [complete, destroyed] = [listening(past), new Timer(1, START / 1000)];
  const never = listening(destroyed);
  expect([past.getTime(), past.getMultipleDurationCount()]).toEqual([0, 2]);
  expect(complete).not.toHaveBeenCalled();
  destroyed.destroy();
  Timer.refresh();
  time.setNow(START + 5000);
  expect(complete).toHaveBeenCalledOnce();
  expect(never).not.toHaveBeenCalled();
});

test('a start that lies ahead counts as now', () => {
  expect(new Timer(10, START / 1000 + 86_400).getTime()).toBe(10);
});

test('a page that is shown again makes up for the time that its timers slept', () => {
  vi.useFakeTimers();
  time.setNow(null);
  const timer = new Timer(60);
  const complete = listening(timer);
  vi.setSystemTime(Date.now() + 59_000);
  system.emit('show');
  vi.advanceTimersByTime(1000);
  expect(complete).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test('a timer completes once, also when a listener throws', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const complete = vi.fn(() => {
    throw new Error('broken');
  });
  new Timer(1).events.on(Timer.EVENT_COMPLETE, complete);
  time.setNow(START + 1000);
  Timer.refresh();
  time.setNow(START + 2000);
  expect([complete, warn].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  warn.mockRestore();
});

test('a moment is announced to all who listen, also to one who listens again to the same moment', () => {
  const event = new TimerEvent({ get: () => START + 2000 });
  const [stays, returns] = [vi.fn(), vi.fn()];
  event.on(returns);
  event.off(returns);
  event.on(returns);
  event.on(stays);
  event.off(returns);
  event.on(returns);
  time.setNow(START + 2000);
  expect([stays.mock.calls.length, returns.mock.calls.length]).toEqual([1, 1]);
  const late = vi.fn();
  event.on(late);
  expect(late).toHaveBeenCalledOnce();
});

test.each([
  ['PT24H', 86400],
  ['P1W2D', 9 * 86400],
  ['P1M', 2629746],
  ['P1Y1MT1M1S', 31556952 + 2629746 + 61],
])('%s lasts %i s', (text, seconds) => {
  expect(new TimeDuration(text).getSeconds()).toBe(seconds);
});

test.each(['P', 'PT', 'PT5', 'p1d', 'P1.5D', '-P1D', 'P1DT', ''])('"%s" is no duration', (text) => {
  expect(() => new TimeDuration(text)).toThrow(`Duration isn't formatted by ISO-8601: ${text}`);
});
