import { Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Sprite } from '../drawing/Sprite';
import { engine } from '../engine';
import { Node } from '../nodes/Node';
import { colorAt, openPicture } from '../testing/picture';
import { SheetSource } from './SheetSource';

const world = openPicture();

test('a picture is unpacked for the graphics card alone, and again when that has lost it', async () => {
  const canvas = new OffscreenCanvas(20, 20);
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#cc3366';
  context.fillRect(0, 0, 20, 20);
  const unpack = vi.spyOn(globalThis, 'createImageBitmap');
  const source = await SheetSource.open(await canvas.convertToBlob({ type: 'image/png' }));
  const unpacked = await (unpack.mock.results[0]!.value as Promise<ImageBitmap>);
  expect(unpacked.width).toBe(20);

  const node = Object.assign(new Node(), { width: 20, height: 20, x: 100, y: 100 });
  node.addComponent(Sprite, { frame: new Texture({ source }) });
  world.root.addChild(node);
  await engine.step(0);
  expect([colorAt({ x: 100, y: 100 }), unpacked.width]).toEqual(['cc3366', 0]);

  source.unload();
  await engine.step(0);
  expect(colorAt({ x: 100, y: 100 })).toBe('cc3366');

  const { renderer } = engine;
  const isBack = new Promise((resolve) => renderer!.canvas.addEventListener('webglcontextrestored', resolve));
  renderer!.context.forceContextLoss();
  await isBack;
  await engine.step(0);
  expect(colorAt({ x: 100, y: 100 })).toBe('cc3366');
});
