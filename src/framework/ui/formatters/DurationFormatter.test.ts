import { expect, test } from 'vitest';
import { DurationFormatter } from './DurationFormatter';

test.each([
  [0, 3, '00:00:00'],
  [59.5, 3, '00:01:00'],
  [3599, 3, '00:59:59'],
  [90_061, 3, '25:01:01'],
  [6005, 2, '100:05'],
  [5, 1, '05'],
])('%d s in %i groups read %s', (seconds, groups, text) => {
  expect(DurationFormatter.format(seconds, groups)).toBe(text);
});

test('there is no fourth group', () => {
  expect(() => DurationFormatter.format(1, 4)).toThrow("Unknown discharge: '4'");
});
