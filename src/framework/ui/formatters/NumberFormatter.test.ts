import { expect, test } from 'vitest';
import { NumberFormatter } from './NumberFormatter';

test.each([
  [9999, '9999'],
  [10_000, '10K'],
  [12_345, '12.3K'],
  [999_999, '999.9K'],
  [1_234_567, '1.2M'],
  [5_000_000_000_000, '5000G'],
  [-999, '-999'],
  [-12_345, '-12.4K'],
])('%d is written as %s', (value, expected) => {
  expect(NumberFormatter.shortNumber(value)).toBe(expected);
});
