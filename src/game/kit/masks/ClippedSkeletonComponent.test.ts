import { expect, test } from 'vitest';
import type { SkeletonData } from '#engine/skeleton/SkeletonData';
import { child, testRoot } from '#engine/testing/world';
import { ClippedSkeletonComponent } from './ClippedSkeletonComponent';
import { PolygonMaskComponent } from './PolygonMaskComponent';

const data: SkeletonData = {
  name: 'portrait',
  pictures: {},
  json: {
    bones: [{ name: 'root' }, { name: 'frame', parent: 'root', x: 10 }],
    slots: [{ name: 'cut', bone: 'frame', attachment: 'shape' }],
    skins: {
      default: { cut: { shape: { type: 'clipping', vertices: [0, 0, 20, 0, 20, 20, 0, 20] } } },
    },
    animations: {
      rest: {},
      lean: { deform: { default: { cut: { shape: [{ time: 0 }, { offset: 2, vertices: [5, 6] }] } } } },
    },
  },
};

test('the mask has the outline of the figure, and changes with the animation', () => {
  const root = testRoot();
  const mask = child(root, 'frame', { x: 100 }).addComponent(PolygonMaskComponent);
  const figure = child(root, 'figure', { x: 100, scale: 2 });
  const skeleton = figure.addComponent(ClippedSkeletonComponent, { dynamicClipping: true, mask, data });
  const corners = () => mask.points.map(({ x, y }) => [x, y]);
  expect(corners()).toEqual([[20, 0], [60, 0], [60, 40], [20, 40]]); // prettier-ignore
  skeleton.setAnimation(0, 'lean');
  expect(corners()[1]).toEqual([70, 12]);
  skeleton.setAnimation(0, 'rest');
  expect(corners()[1]).toEqual([60, 0]);
});
