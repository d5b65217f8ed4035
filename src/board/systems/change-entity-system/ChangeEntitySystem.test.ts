import { expect, test } from 'vitest';
import { setState } from '../../entities/State';
import { TestBoard } from '../../testing/TestBoard';
import { RemoveSystem } from '../RemoveSystem';
import { ChangeEntitySystem } from './ChangeEntitySystem';
import { RemoveOnChangeEntitySystem } from './RemoveOnChangeEntitySystem';

const READY = setState('ready');

test('entities with a change component are replaced by the strategy when a trigger state is set', () => {
  const board = new TestBoard('old a1 kept / old'.replace('/', '\n'), {
    entities: {
      old: { components: { metaTaskChangeEntity: { taskId: 1, entityKey: 'b1' } } },
      kept: { components: { metaTaskChangeEntity: { taskId: 2, entityKey: 'b2' } } },
    },
  });
  const { world, factory } = board;
  const rules = [
    new ChangeEntitySystem({
      world,
      triggerStates: [READY],
      strategy: { getEntityForChange: (_, { type }) => (type === 'old' ? factory.create('b1') : null) },
    }),
    new RemoveOnChangeEntitySystem({ world }),
  ];
  board.run(...rules);
  expect(board.picture).toBe('old a1 kept / old');

  world.setState(READY, {});
  const said = board.run(...rules);
  expect(board.picture).toBe('b1 a1 kept / b1');
  expect(said.pushed(ChangeEntitySystem.STATE_CHANGE_ENTITY).map(({ cell }) => cell.id)).toEqual([
    '0:0',
    '1:0',
  ]);
  expect(said.pushed(RemoveSystem.STATE).map(({ entity }) => entity.type)).toEqual(['old', 'old']);
});
