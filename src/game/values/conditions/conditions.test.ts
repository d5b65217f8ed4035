import { expect, test, vi } from 'vitest';
import type { ICondition } from '#framework/conditions/ICondition';
import { playerWith } from '#framework/testing/playerItems';
import type { ItemRef } from '#framework/user-items/UserItemNames';
import {
  CompareUserItemNumberAttributesCondition,
  type ItemAttribute,
} from './CompareUserItemNumberAttributesCondition';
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

test('a composite condition passes its argument on', () => {
  const member = { check: vi.fn((_?: string) => true) };
  new CompositeCondition([member, member]).check('subject');
  expect(member.check.mock.calls).toEqual([['subject'], ['subject']]);
});

test('a missing item or attribute has the given default value, but 0 stays 0', () => {
  const player = playerWith(
    { spec: 'resources', name: 'coin', amount: 5 },
    { spec: 'resources', name: 'crystal', amount: 0 },
    { spec: 'tags', name: 'payer' },
  );
  const amountOf = (item: ItemRef): ItemAttribute => ({ ...item, attribute: 'amount', emptyValue: Infinity });
  const isLessThanCoins = (item: ItemRef) =>
    new CompareUserItemNumberAttributesCondition(player).check({
      userItemInfos: [amountOf(item), amountOf({ spec: 'resources', name: 'coin' })],
      comparer: '<',
    });
  expect(isLessThanCoins({ spec: 'resources', name: 'crystal' })).toBe(true);
  expect(isLessThanCoins({ spec: 'resources', name: 'cup' })).toBe(false);
  expect(isLessThanCoins({ spec: 'tags', name: 'payer' })).toBe(false);
});
