import { expect, test, vi } from 'vitest';
import { setState } from '../../entities/State';
import { TestBoard } from '../../testing/TestBoard';
import { EntitySystem } from '../EntitySystem';
import { RenderSystem } from './RenderSystem';

test('every state that can be drawn is drawn once, as it was said', () => {
  const board = new TestBoard();
  const { world, entitySystem } = board;
  const render = vi.fn();
  const [first, second] = [entitySystem.createEntity('a1'), entitySystem.createEntity('a2')];
  world.setState(setState('other'), {});
  board.run(
    new RenderSystem({ world, renderers: new Map([[EntitySystem.STATE_CREATE_ENTITY, { render }]]) }),
  );
  expect(render).toHaveBeenCalledExactlyOnceWith({
    type: EntitySystem.STATE_CREATE_ENTITY,
    data: [{ entity: first }, { entity: second }],
  });
});
