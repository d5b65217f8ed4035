import { expect, test } from 'vitest';
import { SubstringReplacer } from './SubstringReplacer';

test('fills every place of a name literally and leaves names without a value', () => {
  expect(new SubstringReplacer({ a: '$&', b: null }).replace('{{a}}/{{a}}/{{b}}')).toBe('$&/$&/{{b}}');
});
