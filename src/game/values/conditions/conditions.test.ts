import { expect, test, vi } from 'vitest';
import type { ICondition } from '#framework/conditions/ICondition';
import { CompositeCondition, InverseCondition, ValueCondition } from './LogicalConditions';

const [yes, no] = [new ValueCondition(true), new ValueCondition(false)];
const never: ICondition = {
  check: () => {
    throw new Error('asked in vain');
  },
};

test.each([
  ['all of none', new CompositeCondition([]), true],
  ['all, up to the first that fails', new CompositeCondition([yes, no, never]), false],
  ['not', new InverseCondition(no), true],
])('%s', (_, condition, expected) => {
  expect(condition.check()).toBe(expected);
});

test('a composite hands on what it is asked about', () => {
  const member = { check: vi.fn((_?: string) => true) };
  new CompositeCondition([member, member]).check('subject');
  expect(member.check.mock.calls).toEqual([['subject'], ['subject']]);
});
