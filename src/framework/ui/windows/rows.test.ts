import { expect, test, vi } from 'vitest';
import { Node } from '#engine/nodes/Node';
import { child, testRoot } from '#engine/testing/world';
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
