import { expect, test } from 'vitest';
import { Node } from '#engine/nodes/Node';
import { DestroySystem } from '../systems/DestroySystem';
import { TestBoard } from '../testing/TestBoard';
import { nodeOf } from './nodeOf';

test('an item has its node from when it is drawn until its view is destroyed', async () => {
  const board = new TestBoard('a1');
  const { world } = board;
  const item = board.item(0, 0);
  expect(nodeOf(item)).toBeNull();
  const node = new Node('a1');
  item.getComponent('render')!.node = node;
  expect(nodeOf(item)).toBe(node);
  world.pushState(DestroySystem.STATE_DESTROY, { entity: item });
  board.run(new DestroySystem({ world }));
  await Promise.resolve();
  expect([node.isValid, nodeOf(item)]).toEqual([false, null]);
});
