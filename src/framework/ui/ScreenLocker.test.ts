import { child, testRoot } from '#engine/testing/world';
import { expect, test, vi } from 'vitest';
import { Node } from '#engine/nodes/Node';
import { Prefab } from '#engine/scenes/prefabs';
import { BackdropScreenLocker, type LockableBackdrop } from './ScreenLocker';

function createLocker() {
  const node = child(testRoot(), 'backdrop');
  const stash: Node[][] = [];
  let lit = new Set<Node>();
  const backdropManager: LockableBackdrop = {
    show: vi.fn(async () => {}),
    hide: vi.fn(async () => {}),
    highlight: (target) => void (target.isValid && lit.add(target)),
    stashHighlight() {
      stash.push([...lit]);
      lit = new Set();
    },
    restoreHighlight: () => void (lit = new Set(stash.pop()?.filter(({ isValid }) => isValid))),
    getController: () => ({ node, getHighlightedNodes: () => lit }),
  };
  const spinner = new Prefab('spinner', () => new Node('spinner'));
  const locker = new BackdropScreenLocker({ backdropManager, spinner });
  return { locker, node, backdropManager, names: () => [...lit].map(({ name }) => name) };
}

test('only the spinner stands out; what stood out before does so again, beside a window opened meanwhile', async () => {
  const { locker, node, backdropManager, names } = createLocker();
  backdropManager.highlight(new Node('shop'));
  await locker.lock();
  expect([names(), node.children.length]).toEqual([['spinner'], 1]);
  await locker.lock();
  expect(node.children).toHaveLength(1);
  backdropManager.highlight(new Node('error'));
  await locker.unlock();
  expect([names(), node.children.length]).toEqual([['error'], 0]);
  await locker.unlock();
  expect(names()).toEqual(['shop', 'error']);
});

test('without a lock there is nothing to undo', async () => {
  const { locker, backdropManager, names } = createLocker();
  backdropManager.highlight(new Node('window'));
  await locker.unlock();
  expect(names()).toEqual(['window']);
  expect(backdropManager.hide).not.toHaveBeenCalled();
});
