import { child, testRoot } from '#engine/testing/world';
import { expect, test, vi } from 'vitest';
import { Layout } from '#engine/layout/Layout';
import { Node } from '#engine/nodes/Node';
import { UpdateEmptyLayoutComponent } from '../layouts/UpdateEmptyLayoutComponent';
import { RowContentWindowLayoutComponent } from './RowContentWindowLayoutComponent';
import { WindowComponent } from './WindowComponent';

class Shelves extends RowContentWindowLayoutComponent {
  put = this.pushToRow;
  clear = this.clearRow;
  refresh = this.updateRows;
}

test('a row is as high as what stands in it, and is seen as long as there is something to see', () => {
  const root = testRoot();
  const rows = ['upper', 'lower'].map((name) => child(root, name));
  const window = root.addComponent(WindowComponent);
  const arrange = vi.spyOn(window, 'updateTemplate');
  const shelves = root.addComponent(Shelves, { rows, window });
  const jar = Object.assign(new Node('jar'), { height: 80 });
  shelves.put(jar, 1);
  shelves.put(new Node('lost'), 2);
  shelves.refresh();
  expect([rows.map(({ active }) => active), rows[1]!.height]).toEqual([[false, true], 80]);
  jar.active = false;
  shelves.refresh();
  shelves.clear(1);
  expect([rows[1]!.active, rows[1]!.height, arrange.mock.calls.length]).toEqual([false, 0, 2]);
});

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
