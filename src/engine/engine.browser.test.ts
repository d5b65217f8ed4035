import { expect, test, vi } from 'vitest';
import { materials } from './drawing/materials';
import { Sprite } from './drawing/Sprite';
import { engine } from './engine';
import { frames } from './frames';
import { block, colorAt, openPicture } from './testing/picture';

const world = openPicture();

test('in the browser too, promises settled by a frame go on before its layout', async () => {
  const log: string[] = [];
  const steps: number[] = [];
  const endings = [
    frames.on('update', (dt) => {
      steps.push(dt);
      log.push('update');
      // Several promises in a row all belong to the same frame.
      void Promise.resolve()
        .then(() => Promise.resolve())
        .then(() => log.push('promises'));
    }),
    frames.onLayout('layouts', () => !log.push('layout')),
    frames.beforeDrawing(() => void log.push('drawing')),
  ];
  engine.manual = false;
  const blocked = performance.now() + 250;
  await frames.nextFrame();
  while (performance.now() < blocked);
  await frames.nextFrame();
  await frames.nextFrame();
  engine.manual = true;
  for (const end of endings) end();
  expect(log.slice(0, 8)).toEqual([
    ...['update', 'promises', 'layout', 'drawing'],
    ...['update', 'promises', 'layout', 'drawing'],
  ]);
  expect(Math.max(...steps)).toBe(0.1);
});

test('a frame is drawn only if it looks different from the one before', async () => {
  const node = block(world.root, 0xcc3366);
  const sprite = node.need(Sprite);
  sprite.material = materials['wave-show'];
  const draw = vi.spyOn(engine.renderer!, 'render');
  const drawn = async () => {
    for (let frame = 0; frame < 5; frame++) await frames.nextFrame();
    return draw.mock.calls.splice(0).length > 0;
  };
  engine.manual = false;
  await drawn();
  expect(await drawn()).toBe(false);
  node.x = 10;
  expect(await drawn()).toBe(true);
  expect(await drawn()).toBe(false);
  sprite.material!.set('time', 0.5);
  expect(await drawn()).toBe(true);
  expect(await drawn()).toBe(false);
  engine.manual = true;
});

test('what first appears while the graphics card is lost can be seen afterwards', async () => {
  const { canvas, context } = engine.renderer!;
  const isBack = new Promise((resolve) => canvas.addEventListener('webglcontextrestored', resolve));
  context.forceContextLoss();
  block(world.root, 0xcc3366, { x: 100, y: 100 }).need(Sprite).material = materials.rounded;
  await engine.step(0);
  await isBack;
  await engine.step(0);
  expect(colorAt({ x: 100, y: 100 })).toBe('cc3366');
});
