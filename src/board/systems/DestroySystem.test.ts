import { expect, test, vi } from 'vitest';
import { settle } from '#system/testing/settle';
import { Animation } from '../animations/Animation';
import { TestBoard } from '../testing/TestBoard';
import { DestroySystem } from './DestroySystem';
import { RemoveSystem } from './RemoveSystem';

test('an exploded item leaves its cells at once, but its view stays until the animations end', async () => {
  const board = new TestBoard('', {
    entities: { big: { components: { size: { cols: 2 }, render: {}, animation: {} } } },
  });
  const { world } = board;
  const entity = board.put('big', 0, 0);
  const node = { position: { x: 0, y: 0 }, destroy: vi.fn() };
  const farewell = new Animation();
  entity.getComponent('render')!.node = node;
  entity.getComponent('animation')!.addAnimation(farewell);

  world.setState(RemoveSystem.STATE_EXPLODE, [[{ ...board.spot(0, 1), remove: true }]]);
  world.pushState(DestroySystem.STATE_DESTROY, { entity });
  board.run(new RemoveSystem({ world }), new DestroySystem({ world }));
  expect(board.picture).toBe('');
  await settle();
  expect(node.destroy).not.toHaveBeenCalled();

  farewell.skip();
  await settle();
  expect(node.destroy).toHaveBeenCalledOnce();
});
