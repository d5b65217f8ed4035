import { expect, test } from 'vitest';
import type { StateName } from '../entities/State';
import { TestBoard } from '../testing/TestBoard';
import { EntitySystem } from './EntitySystem';

test('each way to create an entity sets its own states', () => {
  const { world, entitySystem } = new TestBoard();
  const told = (create: () => unknown) => {
    world.resetState();
    create();
    return [...world.getComponent('state')!.states].map(({ type }) => type as StateName);
  };
  const { STATE_CREATE_ENTITY, STATE_CREATE_RANDOM_ENTITY, STATE_PERMANENT_CREATE_ENTITY } = EntitySystem;
  expect(told(() => entitySystem.createEntity('a1', {}, true))).toEqual([STATE_PERMANENT_CREATE_ENTITY]);
  expect(told(() => entitySystem.createEntity('a1'))).toEqual([
    STATE_CREATE_ENTITY,
    STATE_PERMANENT_CREATE_ENTITY,
  ]);
  expect(told(() => entitySystem.createRandomEntity({ a1: { amount: 1 } }))).toEqual([
    STATE_CREATE_ENTITY,
    STATE_PERMANENT_CREATE_ENTITY,
    STATE_CREATE_RANDOM_ENTITY,
  ]);
});

test('a random creation lowers the amount and never draws a type of probability 0', () => {
  const { entitySystem } = new TestBoard();
  const table = { a1: { amount: 2, probability: 1 }, a2: { amount: 5, probability: 0 }, a3: {} };
  const types = [1, 2, 3].map(() => entitySystem.createRandomEntity(table)?.type);
  expect(types).toEqual(['a1', 'a1', undefined]);
  expect(table.a1.amount).toBe(0);
});
