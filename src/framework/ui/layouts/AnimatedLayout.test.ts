import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { AnimatedLayout } from './AnimatedLayout';

const paddings = { paddingStart: 5, paddingEnd: 5, spacing: 10 };

test.each([
  ['is as long as before', 'none', [-95, -10], 300],
  ['is as long as its children need', 'container', [-30, 55], 170],
] as const)('a layout that %s', (_, resizeMode, places, width) => {
  const node = child(testRoot(), 'cards', { width: 300, height: 50 });
  const parts = [100, 50].map((width) => child(node, 'part', { width }));
  const layout = node.addComponent(AnimatedLayout, { ...paddings, type: 'horizontal', resizeMode });
  expect([parts.map(({ x }) => x), node.width, layout.childrenSize]).toEqual([
    places,
    width,
    { width: 170, height: 50 },
  ]);
});

test('a child that is taken away shrinks where it stood, and can be used again', async () => {
  const root = testRoot();
  const node = child(root, 'cards', { x: 40 });
  const [first, second] = [100, 100].map((width) => child(node, 'part', { width }));
  node.addComponent(AnimatedLayout, { type: 'horizontal' });
  const { x } = first!.toWorld();
  first!.detach();
  await engine.step(0.1);
  expect([first!.parent, first!.toWorld().x, first!.scale < 1, second!.x]).toEqual([root, x, true, 50]);
  await engine.step(0.1);
  await engine.step(0.1);
  expect([first!.parent, first!.isValid]).toEqual([null, true]);
});
