import { openPicture } from './testing/picture';
import { expect, test } from 'vitest';
import { engine } from './engine';
import { frames } from './frames';

openPicture();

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
