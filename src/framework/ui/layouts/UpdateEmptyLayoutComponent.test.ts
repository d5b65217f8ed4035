import { expect, test } from 'vitest';
import { Layout } from '#engine/layout/Layout';
import { child, testRoot } from '#engine/testing/world';
import { UpdateEmptyLayoutComponent } from './UpdateEmptyLayoutComponent';

test.each([
  ['horizontal', [0, 50]],
  ['vertical', [100, 0]],
  ['grid', [100, 50]],
] as const)('a %s layout without children keeps no room', (type, size) => {
  const node = child(testRoot(), 'list', { width: 100, height: 50 });
  const last = child(node, 'last');
  node.addComponent(Layout, { type });
  node.addComponent(UpdateEmptyLayoutComponent);
  expect(node.width).toBe(100);
  last.destroy();
  expect([node.width, node.height]).toEqual(size);
});
