import { afterEach, expect, test } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { time } from '#system/time';
import { NowTimeCondition } from '../conditions/NowTimeCondition';
import { DayWeekIntervalStartTimeGetter } from './DayWeekIntervalStartTimeGetter';
import { TimeChangeGetter } from './TimeChangeGetter';

const START = Date.UTC(2024, 0, 1);

afterEach(() => time.setNow(null));

test.each([
  [START + 500, true],
  [START + 501, false],
  [START - 1e9, true],
  [null, false],
  [Number.NaN, false],
])('%s has come: %s', (target, expected) => {
  time.setNow(START);
  expect(new NowTimeCondition(new ValueGetter(target)).check()).toBe(expected);
});

const { MO, TU, FR } = DayWeekIntervalStartTimeGetter.DAYS;

// 1 January 2024 is a Monday.
test.each([
  ['a day before', [TU, FR], '2024-01-01T10:00Z', '2024-01-02'],
  ['its first minute', [TU, FR], '2024-01-02T00:00Z', '2024-01-02'],
  ['its last minute', [TU, FR], '2024-01-05T23:59Z', '2024-01-02'],
  ['the day after', [TU, FR], '2024-01-06T12:00Z', '2024-01-09'],
  ['Sunday belongs to the next week', [TU, FR], '2024-01-07T12:00Z', '2024-01-09'],
  ['over the end of the week, on its last day', [FR, MO], '2024-01-08T12:00Z', '2024-01-05'],
  ['over the end of the week, once it is over', [FR, MO], '2024-01-09T12:00Z', '2024-01-12'],
] as const)('the start of an interval of weekdays: %s', (_, days, moment, start) => {
  const getter = new DayWeekIntervalStartTimeGetter(days, new ValueGetter(Date.parse(moment)));
  expect(new Date(getter.get())).toEqual(new Date(start));
});

test('a time is moved by a text or by seconds', () => {
  const moved = (operator: '+' | '-', duration: string | number) =>
    new TimeChangeGetter(new ValueGetter(START), operator, duration).get() - START;
  expect([moved('+', 'P3D'), moved('-', 'PT24H'), moved('-', 2)]).toEqual([259_200_000, -86_400_000, -2000]);
  expect(() => moved('+', 'soon')).toThrow('soon');
});
