import { expect, test } from 'vitest';
import type { Material } from '#engine/drawing/Material';
import { child, testRoot } from '#engine/testing/world';
import { GradientBorderMaskComponent } from './GradientBorderMaskComponent';
import { RoundedCornersComponent } from './RoundedCornersComponent';

/** Creates a material that records its settings. */
function noted() {
  const settings: Record<string, unknown> = {};
  const set = (name: string, value: unknown) => void (settings[name] = value);
  const material: Material = {
    name: 'noted',
    instantiate: () => ({ filter: null as never, defines: () => true, set }),
  };
  return { settings, material };
}

test.each([
  ['left', -100, 100, { x: 0, y: 0 }, { x: 0.25, y: 1 }, { x: 0, y: 0.5 }],
  ['right', 100, 100, { x: 0.75, y: 0 }, { x: 1, y: 1 }, { x: 0.5, y: 0 }],
  ['right', 300, 0, { x: 1.25, y: 0 }, { x: 1, y: 1 }, { x: 0, y: 0 }],
] as const)('a border on the %s at %d is %d wide', (side, x, width, renderFrom, renderTo, gradientX) => {
  const { settings, material } = noted();
  const root = testRoot();
  const target = child(root, 'picture', { width: 400, height: 80 });
  const node = child(root, 'border', { x });
  node.addComponent(GradientBorderMaskComponent, { side, target, material });
  expect([node.width, node.height, settings]).toEqual([width, 80, { renderFrom, renderTo, gradientX }]);
});

test('round corners keep their radius when the picture grows', () => {
  const { settings, material } = noted();
  const node = child(testRoot(), 'photo', { width: 100, height: 80 });
  node.addComponent(RoundedCornersComponent, { radius: 12, material });
  node.width = 200;
  expect(settings).toEqual({ radius: 12, size: { x: 200, y: 80 } });
});
