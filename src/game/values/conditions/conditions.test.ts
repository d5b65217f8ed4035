import { expect, test, vi } from 'vitest';
import { Entity } from '#board/entities/Entity';
import type { ICondition } from '#framework/conditions/ICondition';
import { EntityFinderCondition } from './EntityFinderCondition';
import {
  CompositeCondition,
  InverseCondition,
  OrCompositeCondition,
  ValueCondition,
} from './LogicalConditions';
import { EmitTriggerStateCondition, EntityStateCondition, LockTypeStateCondition } from './StateConditions';

const [yes, no] = [new ValueCondition(true), new ValueCondition(false)];
const never: ICondition = {
  check: () => {
    throw new Error('asked in vain');
  },
};

test.each([
  ['all of none', new CompositeCondition([]), true],
  ['all, up to the first that fails', new CompositeCondition([yes, no, never]), false],
  ['any of none', new OrCompositeCondition([]), false],
  ['any, up to the first that holds', new OrCompositeCondition([no, yes, never]), true],
  ['not', new InverseCondition(no), true],
])('%s', (_, condition, expected) => {
  expect(condition.check()).toBe(expected);
});

test('a composite hands on what it is asked about', () => {
  const member = { check: vi.fn((_?: string) => true) };
  new CompositeCondition([member, new OrCompositeCondition([member])]).check('subject');
  expect(member.check.mock.calls).toEqual([['subject'], ['subject']]);
});

const entity = new Entity('coin-1');
const stateOf = <Data>(data: Data) => ({ type: 'state', data });

test.each([
  ['one of a list', new EmitTriggerStateCondition('tap'), [{ trigger: 'auto' }, { trigger: 'tap' }], true],
  ['an empty list', new EmitTriggerStateCondition('tap'), [], false],
  ['a single record', new LockTypeStateCondition('bubble'), { lock: { type: 'bubble' } }, true],
  ['no lock', new LockTypeStateCondition('bubble'), {}, false],
  ['an entity', new EntityStateCondition({ check: (it) => it === entity }), { entity }, true],
  ['no entity', new EntityStateCondition(never), {}, false],
] as const)('a state tells of %s', (_, condition, data, expected) => {
  expect((condition as ICondition).check(stateOf(data))).toBe(expected);
});

test('an entity matches some queries and not others', () => {
  const finder = {
    find: ([one]: readonly Entity[], query: object) =>
      one && 'type' in query && query.type === one.type ? one : null,
  };
  const check = (type: string, expect: boolean) =>
    new EntityFinderCondition(finder, [
      { query: { type: 'coin-1' }, expect: true },
      { query: { type }, expect },
    ]).check(entity);
  expect([check('coin-2', false), check('coin-2', true)]).toEqual([true, false]);
});
