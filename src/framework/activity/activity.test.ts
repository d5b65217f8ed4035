import { afterEach, beforeEach, expect, test } from 'vitest';
import { time } from '#system/time';
import type { Activity } from './Activity';
import {
  GameTimeActivityHandler,
  GameTimeCheatingActivityHandler,
  SessionActivityHandler,
  SessionStartDateHandler,
} from './activityHandlers';
import { TimeoutSyncHandler } from './activitySyncHandlers';
import { ActivityTracker } from './ActivityTracker';

const SECOND = 1000;
const HOUR = 3600 * SECOND;
const START = 1000 * HOUR;

beforeEach(() => time.setNow(START));
afterEach(() => time.setNow(null));

function startTracker(stored?: unknown) {
  const sent: Activity[] = [];
  const backend = { fetch: async () => stored, sync: (activity: Activity) => void sent.push(activity) };
  const ttl = HOUR / 2;
  const tracker = new ActivityTracker({
    handlers: [
      new GameTimeActivityHandler({ ttl }),
      new SessionActivityHandler({ ttl }),
      new GameTimeCheatingActivityHandler(),
      new SessionStartDateHandler(),
    ],
    syncHandler: new TimeoutSyncHandler({ handler: backend, timeout: 30 * SECOND }),
  });
  tracker.track();
  expect(tracker.getActivity()).toBeNull();
  tracker.init();
  const trackAt = (now: number) => {
    time.setNow(START + now);
    tracker.track();
  };
  return { tracker, sent, trackAt };
}

test('game time adds up, and is sent at most every 30 s as it was then', () => {
  const { tracker, sent, trackAt } = startTracker();
  for (const seconds of [0, 10, 31]) trackAt(seconds * SECOND);
  expect(sent.map(({ totalGameTime }) => totalGameTime)).toEqual([0, 31 * SECOND]);
  expect(tracker.getActivity()).toMatchObject({ sessionNumber: 0, totalGameTime: 31 * SECOND });
});

test('half an hour without a sign of life begins a session and is not played', () => {
  const { tracker, trackAt } = startTracker();
  trackAt(HOUR / 2);
  expect(tracker.getActivity()).toEqual({
    sessionNumber: 1,
    totalGameTime: 0,
    sessionStartedAt: START + HOUR / 2,
    prevSessionStartedAt: START,
    isCheater: false,
  });
});

test('who turns the clock back for longer than they played is marked for good, and the backend hears of it', () => {
  const { tracker, sent, trackAt } = startTracker();
  for (const minutes of [0, 20, 40, 60]) trackAt((minutes * HOUR) / 60);
  trackAt(-HOUR);
  trackAt(-HOUR + 20 * SECOND);
  expect(tracker.getActivity()).toMatchObject({ isCheater: true, totalGameTime: -HOUR + 20 * SECOND });
  expect(sent.map(({ isCheater }) => isCheater)).toEqual([false, false, false, false, true]);
});

test.each([
  [7, { sessionNumber: 7, totalGameTime: 5, isCheater: false }],
  [0, { sessionNumber: 7, totalGameTime: 5, isCheater: 'false' }],
  [0, { sessionNumber: Number.NaN, totalGameTime: 5, isCheater: false }],
  [0, null],
])('session %i goes on when the backend says %j', async (expected, stored) => {
  const { tracker } = startTracker(stored);
  await tracker.sync();
  expect(tracker.getActivity()?.sessionNumber).toBe(expected);
});
