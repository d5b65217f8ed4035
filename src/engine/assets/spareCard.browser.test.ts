import { Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { Sprite } from '../drawing/Sprite';
import { engine } from '../engine';
import { Node } from '../nodes/Node';
import { colorAt, openPicture } from '../testing/picture';
import { sheetsOnCard, SheetSource } from './SheetSource';
import { spareCard } from './spareCard';

const world = openPicture();

async function show(color: string, x: number) {
  const canvas = new OffscreenCanvas(20, 20);
  const context = canvas.getContext('2d')!;
  context.fillStyle = color;
  context.fillRect(0, 0, 20, 20);
  const file = await canvas.convertToBlob({ type: 'image/png' });
  const source = new SheetSource({ width: 20, height: 20 }, async () => file);
  await source.load();
  const node = Object.assign(new Node(), { width: 20, height: 20, x, y: 100 });
  node.addComponent(Sprite, { frame: new Texture({ source }) });
  world.root.addChild(node);
  return { node, source };
}

test('without room, the pictures that have not been seen for longest leave the card, and are back at first sight', async () => {
  const [first, second, third] = [
    await show('#cc3366', 50),
    await show('#3366cc', 100),
    await show('#66cc33', 150),
  ];
  const held = () => [first, second, third].map(({ source }) => sheetsOnCard.has(source));
  const draw = () => engine.step(0);
  await draw();
  first.node.active = false;
  await draw();
  second.node.active = false;
  await draw();

  const weight = (20 * 20 * 4 * 4) / 3;
  spareCard(engine.renderer!, 2 * weight);
  expect(held()).toEqual([false, true, true]);
  spareCard(engine.renderer!, 0);
  expect(held()).toEqual([false, false, true]);

  for (const { node } of [first, second]) node.active = true;
  await draw();
  expect([50, 100, 150].map((x) => colorAt({ x, y: 100 }))).toEqual(['cc3366', '3366cc', '66cc33']);
});
