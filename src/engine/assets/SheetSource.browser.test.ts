import { Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Sprite } from '../drawing/Sprite';
import { engine } from '../engine';
import { Node } from '../nodes/Node';
import { colorAt, openPicture } from '../testing/picture';
import { SheetSource } from './SheetSource';

const world = openPicture();

test('a picture comes when it is to be seen, is unpacked for the graphics card alone, and again when that lost it', async () => {
  const canvas = new OffscreenCanvas(20, 20);
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#cc3366';
  context.fillRect(0, 0, 20, 20);
  const file = await canvas.convertToBlob({ type: 'image/png' });
  const unpack = vi.spyOn(globalThis, 'createImageBitmap');
  const source = new SheetSource({ width: 20, height: 20 }, async () => file);
  const node = Object.assign(new Node(), { width: 20, height: 20, x: 100, y: 100 });
  node.addComponent(Sprite, { frame: new Texture({ source }) });
  const grey = Object.assign(new Node(), { width: 20, height: 20, x: 150, y: 100 });
  grey.addComponent(Sprite, { frame: new Texture({ source }), grey: true });
  world.root.addChild(node);
  world.root.addChild(grey);
  const seen = async () => {
    await engine.step(0);
    return [100, 150].map((x) => colorAt({ x, y: 100 }));
  };
  const colours = ['cc3366', expect.stringMatching(/^(?!000000)(..)\1\1$/)];
  expect(unpack).not.toHaveBeenCalled();
  expect(await seen()).toEqual(['000000', '000000']);

  await source.load();
  const unpacked = await (unpack.mock.results[0]!.value as Promise<ImageBitmap>);
  expect([await seen(), unpacked.width]).toEqual([colours, 0]);

  source.unload();
  expect(await seen()).toEqual(colours);

  const { renderer } = engine;
  const isBack = new Promise((resolve) => renderer!.canvas.addEventListener('webglcontextrestored', resolve));
  renderer!.context.forceContextLoss();
  await isBack;
  expect(await seen()).toEqual(colours);
});
