import { expect, test } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { ParamsLabelFormatter } from './LabelFormatter';

test.each([
  ['Ann', 'Ann, are you there, Ann? {{other}}'],
  ['$&', '$&, are you there, $&? {{other}}'],
  ['', ', are you there, ? {{other}}'],
  [null, '{{userName}}, are you there, {{userName}}? {{other}}'],
])('the name of a player who is called %j', (name, expected) => {
  const formatter = new ParamsLabelFormatter(new ValueGetter({ userName: new ValueGetter(name) }));
  expect(formatter.format('{{userName}}, are you there, {{userName}}? {{other}}')).toBe(expected);
});
