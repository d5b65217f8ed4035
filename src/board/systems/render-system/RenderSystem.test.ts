import { expect, test, vi } from 'vitest';
import { setState } from '../../entities/State';
import { TestBoard } from '../../testing/TestBoard';
import { EntitySystem } from '../EntitySystem';
import { SyncStateSystem } from '../sync-state-system/SyncStateSystem';
import { rendering, RenderSystem } from './RenderSystem';

test('every state that can be drawn is drawn once, as it was said', () => {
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

test('a renderer that fails costs neither the rest of the picture nor the systems after it', () => {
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
