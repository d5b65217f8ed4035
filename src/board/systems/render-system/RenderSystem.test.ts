import { expect, test, vi } from 'vitest';
import { setState } from '../../entities/State';
import { TestBoard } from '../../testing/TestBoard';
import { EntitySystem } from '../EntitySystem';
import { SyncStateSystem } from '../sync-state-system/SyncStateSystem';
import { rendering, RenderSystem } from './RenderSystem';

test('a renderer is called once for its state, with all records', () => {
  const board = new TestBoard();
  const { world, entitySystem } = board;
  const render = vi.fn();
  const [first, second] = [entitySystem.createEntity('a1'), entitySystem.createEntity('a2')];
  world.setState(setState('other'), {});
  board.run(
    new RenderSystem({ world, renderers: [rendering(EntitySystem.STATE_CREATE_ENTITY, { render })] }),
  );
  expect(render).toHaveBeenCalledExactlyOnceWith([{ entity: first }, { entity: second }]);
});

test('an error in a renderer stops neither the others nor saving', () => {
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {});
  const board = new TestBoard();
  const { world, entitySystem } = board;
  const fail = () => {
    throw new Error('broken');
  };
  const render = vi.fn();
  const save = vi.fn();
  entitySystem.createEntity('a1');
  board.run(
    new RenderSystem({
      world,
      renderers: [
        rendering(EntitySystem.STATE_CREATE_ENTITY, { render: fail }),
        rendering(EntitySystem.STATE_PERMANENT_CREATE_ENTITY, { render }),
      ],
    }),
    new SyncStateSystem({
      world,
      syncAdapter: { load: () => null, save },
      syncStates: [EntitySystem.STATE_CREATE_ENTITY],
    }),
  );
  expect([render, save, complaint].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
  complaint.mockRestore();
});
