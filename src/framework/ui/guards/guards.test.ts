import { afterEach, expect, test } from 'vitest';
import { Canvas } from '#engine/drawing/Canvas';
import { engine } from '#engine/engine';
import { Layout } from '#engine/layout/Layout';
import { screen } from '#engine/screen';
import { child, testRoot } from '#engine/testing/world';
import { CanvasDesignResolutionGuard } from './CanvasDesignResolutionGuard';
import { LayoutSizeLimitComponent } from './LayoutSizeLimitComponent';

afterEach(() => screen.resize({ width: 720, height: 1280 }));

test('the whole design stays in sight while the screen turns', () => {
  const node = child(testRoot(), 'Canvas');
  const canvas = node.addComponent(Canvas, { fitWidth: true, fitHeight: false });
  node.addComponent(CanvasDesignResolutionGuard);
  const fits = [
    { width: 720, height: 1600 },
    { width: 1280, height: 720 },
    { width: 360, height: 640 },
  ].map((frame) => {
    screen.resize(frame);
    return [canvas.fitWidth, canvas.fitHeight, screen.visible.width, screen.visible.height];
  });
  expect(fits).toEqual([
    [true, false, 720, 1600],
    [false, true, expect.closeTo(2275.56), 1280],
    [true, false, 720, 1280],
  ]);
});

test('a list grows up to its limit, and stays there', async () => {
  const list = child(testRoot(), 'list', { width: 100 });
  const layout = list.addComponent(Layout, { type: 'vertical', resizeMode: 'container' });
  list.addComponent(LayoutSizeLimitComponent, {
    sizeMin: { width: 0, height: 200 },
    sizeMax: { width: 0, height: 800 },
  });
  const heights: number[] = [];
  for (const height of [100, 300, 500]) {
    child(list, 'line', { width: 100, height });
    await engine.step(0.1);
    heights.push(list.height);
  }
  expect([heights, layout.enabled]).toEqual([[200, 400, 800], false]);
  list.height = 500;
  expect([list.height, layout.enabled]).toEqual([500, true]);
});
