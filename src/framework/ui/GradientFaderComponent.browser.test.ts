import { expect, test } from 'vitest';
import { ScrollView } from '#engine/controls/ScrollView';
import { engine } from '#engine/engine';
import { block, colorAt, openPicture } from '#engine/testing/picture';
import { child } from '#engine/testing/world';
import { GradientFaderComponent } from './GradientFaderComponent';

const world = openPicture();

test('a list fades out where it goes on, also in a window that has moved', async () => {
  const window = child(world.root, 'window', { x: 100, y: 400 });
  const view = child(window, 'view', { width: 100, height: 200 });
  const content = block(view, 0xffffff, { width: 100, height: 600 });
  const list = view.addComponent(ScrollView, { content });
  view.addComponent(GradientFaderComponent);
  void list.scrollTo({ x: 0, y: 0 });
  await engine.step(0.1);
  window.y = 150;
  const brightness = () => [245, 150, 55].map((y) => parseInt(colorAt({ x: 100, y }).slice(0, 2), 16));
  await engine.step(0.1);
  expect(brightness()).toEqual([255, 255, expect.closeTo(11, -1)]);
  void list.scrollToPart({ x: 0, y: 0 });
  await engine.step(0.1);
  expect(brightness()).toEqual([expect.closeTo(11, -1), 255, 255]);
});
