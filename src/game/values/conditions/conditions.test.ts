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

test('a composite hands on what it is asked about', () => {
  const member = { check: vi.fn((_?: string) => true) };
  new CompositeCondition([member, member]).check('subject');
  expect(member.check.mock.calls).toEqual([['subject'], ['subject']]);
});

test('an item that is missing, or has no such attribute, counts as what stands for it; 0 is 0', () => {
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
