import type { Graphics } from 'pixi.js';
import { expect, test } from 'vitest';
import { engine } from '../engine';
import type { Vec2 } from '../geometry';
import { block, colorAt, openPicture } from '../testing/picture';
import { Mask } from './Mask';
import { ShapeMask } from './ShapeMask';

const world = openPicture();
const [RED, BLACK] = ['ff0000', '000000'];

const card = () => block(world.root, 0xff0000, { x: 100, y: 100, width: 40, height: 40 });

test('a mask clips picture and children, follows its node, and masks nest', async () => {
  const outer = card();
  block(outer, 0xff0000, { x: 30, width: 40, height: 100 });
  const mask = outer.addComponent(Mask);
  const seen = () => [
    { x: 110, y: 100 },
    { x: 130, y: 100 },
    { x: 115, y: 140 },
  ];
  await engine.step(0.1);
  expect(seen().map(colorAt)).toEqual([RED, BLACK, BLACK]);
  expect([mask.hides({ x: 19, y: 0 }), mask.hides({ x: 21, y: 0 })]).toEqual([false, true]);

  outer.width = 80;
  await engine.step(0.1);
  expect(seen().map(colorAt)).toEqual([RED, RED, BLACK]);

  // The inner mask reaches above the outer one.
  const inner = outer.children[0]!.addComponent(Mask, { type: 'ellipse' });
  await engine.step(0.1);
  expect(
    [
      { x: 130, y: 100 },
      { x: 112, y: 118 },
      { x: 130, y: 145 },
    ].map(colorAt),
  ).toEqual([RED, RED, BLACK]);
  expect(inner.hides({ x: 18, y: 45 })).toBe(true);

  mask.enabled = inner.enabled = false;
  await engine.step(0.1);
  expect(seen().map(colorAt)).toEqual([RED, RED, RED]);
  expect(inner.hides({ x: 18, y: 45 })).toBe(false);
});

test('a shape of its own is drawn in the space of the node', async () => {
  class Polygon extends ShapeMask {
    points: Vec2[] = [
      { x: -20, y: 0 },
      { x: 20, y: 0 },
      { x: 0, y: 20 },
    ];

    protected override drawShape(shape: Graphics): void {
      shape.clear().poly(this.points).fill();
    }
  }
  const node = card();
  const mask = node.addComponent(Polygon);
  await engine.step(0.1);
  const places = [
    { x: 100, y: 110 },
    { x: 100, y: 90 },
  ];
  expect(places.map(colorAt)).toEqual([RED, BLACK]);
  mask.points = mask.points.map(({ x, y }) => ({ x, y: -y }));
  mask.markDirty();
  await engine.step(0.1);
  expect(places.map(colorAt)).toEqual([BLACK, RED]);
});
