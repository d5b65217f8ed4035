import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { Node } from '#engine/nodes/Node';
import { Prefab } from '#engine/scenes/prefabs';
import { child, testRoot } from '#engine/testing/world';
import { BackdropController } from './backdrop/BackdropController';
import { BackdropManager } from './backdrop/BackdropManager';
import { BackdropScreenLocker } from './ScreenLocker';

function openScene(backdropManager: BackdropManager): Node {
  const canvas = child(testRoot(), 'Canvas');
  const node = child(canvas, 'backdrop');
  backdropManager.setController(node.addComponent(BackdropController, { target: canvas }));
  backdropManager.enable();
  return node;
}

function createLocker() {
  const backdropManager = new BackdropManager();
  const node = openScene(backdropManager);
  const locker = new BackdropScreenLocker({
    backdropManager,
    spinner: new Prefab('spinner', () => new Node('spinner')),
  });
  const names = () => [...backdropManager.getController().getHighlightedNodes()].map(({ name }) => name);
  return { locker, node, backdropManager, names };
}

const spinners = (layer: Node) => layer.parent!.children.filter(({ name }) => name === 'spinner').length;

async function finish(work: Promise<void>): Promise<void> {
  let isOver = false;
  void work.then(() => (isOver = true));
  while (!isOver) await engine.step(0.1);
}

test('only the spinner stands out; what stood out before does so again, beside a window opened meanwhile', async () => {
  const { locker, node, backdropManager, names } = createLocker();
  backdropManager.highlight(new Node('shop'));
  await finish(locker.lock());
  expect([names(), spinners(node)]).toEqual([['spinner'], 1]);
  await finish(locker.lock());
  expect(spinners(node)).toBe(1);
  backdropManager.highlight(new Node('error'));
  await engine.step(0.1);
  expect(spinners(node)).toBe(0);
  await finish(locker.unlock());
  expect([names(), spinners(node), backdropManager.isShown()]).toEqual([['error'], 0, true]);
  await finish(locker.unlock());
  expect([names(), backdropManager.isShown()]).toEqual([['shop', 'error'], false]);
});

test('without a lock there is nothing to undo', async () => {
  const { locker, backdropManager, names } = createLocker();
  backdropManager.highlight(new Node('window'));
  await finish(locker.unlock());
  expect([names(), backdropManager.isEnabled]).toEqual([['window'], true]);
});

test('a lock ends with its scene, and leaves the next one alone', async () => {
  const { locker, backdropManager, names } = createLocker();
  await finish(locker.lock());
  const node = openScene(backdropManager);
  await finish(backdropManager.show());
  backdropManager.highlight(new Node('window'));
  await finish(locker.unlock());
  expect([names(), backdropManager.isShown()]).toEqual([['window'], true]);
  await finish(locker.lock());
  expect([names(), spinners(node)]).toEqual([['spinner'], 1]);
  await finish(locker.unlock());
  expect([names(), spinners(node), backdropManager.isShown()]).toEqual([['window'], 0, true]);
});
