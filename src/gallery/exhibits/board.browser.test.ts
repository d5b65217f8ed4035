import { expect, test, vi } from 'vitest';
import { bundles } from '#engine/assets/bundles';
import { Sprite } from '#engine/drawing/Sprite';
import { engine } from '#engine/engine';
import { has, tree } from '#engine/scenes/tree';
import { openPicture } from '#engine/testing/picture';
import { board } from './board';

const world = openPicture();

test('a full board needs few draw calls, whatever items are on it', async () => {
  const merge = await bundles.open('merge');
  await merge.loadDir('images');
  const node = board.build();
  const items = node.children.find(({ name }) => name === 'items')!;
  const others = merge.list('images/entities', 'texture').toReversed();
  for (const frame of others.slice(0, 9 * 7 - items.children.length))
    items.addChild(tree('item', { width: 86, height: 86 }, has(Sprite, { frame })));
  world.root.addChild(node);
  await engine.step(0.1);
  expect(items.children).toHaveLength(63);
  const draw = vi.spyOn(engine.renderer!.gl, 'drawElements');
  await engine.step(0.1);
  expect(draw.mock.calls.length).toBeGreaterThan(0);
  expect(draw.mock.calls.length).toBeLessThanOrEqual(5);
});
