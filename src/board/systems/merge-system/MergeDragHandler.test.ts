import { expect, test } from 'vitest';
import { Input } from '../../input/Input';
import { InputSystem } from '../../input/InputSystem';
import { TestBoard } from '../../testing/TestBoard';
import { DragHandler } from '../drag/DragHandler';
import { DragSystem } from '../drag/DragSystem';
import { MergeDragHandler } from './MergeDragHandler';
import { SimpleMergeStrategy } from './MergeStrategy';
import { MergeSystem } from './MergeSystem';

test('a dragged item suggests the items that it could merge with, the nearest first', () => {
  const board = new TestBoard(`
    a1 .  .  .
    .  .  a1 .
    .  a1 .  a1
    .  .  b1 a1
  `);
  const { world, entitySystem, grid } = board;
  for (const cell of grid.filterCells(() => true)) {
    const position = { x: cell.col * 80, y: cell.row * 80 };
    cell.getComponent('render')!.node = { position, destroy: () => {} };
  }
  const mergeSystem = new MergeSystem({ world, entitySystem, strategy: new SimpleMergeStrategy() });
  const handler = new MergeDragHandler({ world, mergeSystem });
  const suggest = (row: number, col: number) => {
    const data = { ...board.spot(0, 0), startCell: board.cell(0, 0), cell: board.cell(row, col) };
    handler.onDrag({ ...data, position: { x: 170, y: 160 } });
    return world.getState(MergeDragHandler.STATE_MERGE_SUGGEST)!.data;
  };

  // The finger is over an empty cell. The item diagonally below it is out of reach.
  const between = suggest(2, 2);
  expect(between.current).toEqual({ distance: 0.7, cell: board.cell(2, 3), entity: board.item(2, 3) });
  expect(between.available.map(({ cell }) => cell.id)).toEqual(['1:2', '2:1']);

  // The item under the finger comes first, however far its centre is.
  const over = suggest(2, 1);
  expect(over.current?.cell.id).toBe('2:1');
  expect(over.available.map(({ cell }) => cell.id)).toEqual(['1:2']);
});

test('the suggestion ends when another handler takes the dropped item', () => {
  const board = new TestBoard('a1 a1');
  const { world, entitySystem } = board;
  const taker = new DragHandler();
  taker.onDrop = () => true;
  const mergeSystem = new MergeSystem({ world, entitySystem, strategy: new SimpleMergeStrategy() });
  const drags = new DragSystem({ world, handlers: [taker, new MergeDragHandler({ world, mergeSystem })] });
  const input = new InputSystem({ world });
  const [dragged, dropped] = [Input.TYPE_DRAG, Input.TYPE_DROP].map((type) => {
    const data = { ...board.spot(0, 0), startCell: board.cell(0, 0), cell: board.cell(0, 1) };
    input.process(new Input({ type, data }));
    return board.run(drags).state(MergeDragHandler.STATE_MERGE_SUGGEST);
  });
  expect(dragged?.current?.cell.id).toBe('0:1');
  expect(dropped).toEqual({ current: null, available: [] });
});
