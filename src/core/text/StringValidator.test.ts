import { expect, test } from 'vitest';
import { StringValidator } from './StringValidator';

const name = { minLength: 2, maxLength: 20, excludeRegex: /\s/g };

test.each([
  [name, 'Jo', true],
  [name, 'J', false],
  [name, 'J o', false],
  [name, 'J'.repeat(21), false],
  [{ includeRegex: /\d/g }, 'a1', true],
  [{ includeRegex: /\d/g }, 'a', false],
  [{}, '', true],
  [{}, 5, false],
])('%o takes "%s": %s', async (options, value, expected) => {
  const validator = new StringValidator(options);
  expect([await validator.validate(value), await validator.validate(value)]).toEqual([expected, expected]);
});
