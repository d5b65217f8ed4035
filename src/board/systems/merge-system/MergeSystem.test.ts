import { expect, test } from 'vitest';
import { Input } from '../../input/Input';
import { InputSystem } from '../../input/InputSystem';
import { TestBoard } from '../../testing/TestBoard';
import { DestroySystem } from '../DestroySystem';
import { DragSystem } from '../drag/DragSystem';
import { InputSelectionProducer } from '../selection-system/InputSelectionProducer';
import { SelectionSystem } from '../selection-system/SelectionSystem';
import { MergeDragHandler } from './MergeDragHandler';
import { MergeSelectionProducer } from './MergeSelectionProducer';
import { SimpleMergeStrategy } from './MergeStrategy';
import { MergeSystem } from './MergeSystem';

/** The distance between the centres of two neighbouring cells. */
const STEP = 90;

/** Drops the item of the first cell on another one. The position of the finger is given in cells. */
function drop(board: TestBoard, [row, col]: [number, number], finger = [row, col]) {
  const { world, entitySystem } = board;
  for (const cell of board.grid.cells.flat())
    cell!.getComponent('render')!.node = {
      position: { x: cell!.col * STEP, y: cell!.row * STEP },
      destroy: () => {},
    };
  const mergeSystem = new MergeSystem({ world, entitySystem, strategy: new SimpleMergeStrategy() });
  const data = {
    ...board.spot(0, 0),
    startCell: board.cell(0, 0),
    cell: board.cell(row, col),
    position: { x: finger[1]! * STEP, y: finger[0]! * STEP },
  };
  new InputSystem({ world }).process(new Input({ type: Input.TYPE_DROP, data }));
  return board.run(
    new DragSystem({ world, handlers: [new MergeDragHandler({ world, mergeSystem })] }),
    mergeSystem,
    new SelectionSystem({
      world,
      producers: [
        new MergeSelectionProducer(),
        new InputSelectionProducer({ permanent: true, inputTypes: [Input.TYPE_RAW, Input.TYPE_DROP] }),
      ],
    }),
  );
}

test.each<[string, string, [number, number], [number, number] | undefined, string]>([
  ['an equal item', 'a1 a1', [0, 1], undefined, '. a2'],
  ['the edge of its cell', 'a1 . a1 a1', [0, 2], [0, 2.49], '. . a2 a1'],
  ['the cell beside it', 'a1 . . a1', [0, 2], undefined, '. . . a2'],
  ['the nearer of two', 'a1 . a1 . a1', [0, 3], [0, 3.1], '. . a1 . a2'],
  ['the middle between two', 'a1 . a1 . a1', [0, 3], undefined, '. . a2 . a1'],
  ['a cell too far away', 'a1 . . a1', [0, 2], [0, 1.8], '. . a1 a1'],
  ['its own cell, beside an equal item', 'a1 a1', [0, 0], undefined, '. a2'],
  ['an item of another kind', 'a1 b1', [0, 1], undefined, '. a1 b1'],
])('an item dropped on %s', (_, picture, to, finger, expected) => {
  const board = new TestBoard(picture);
  drop(board, to, finger);
  expect(board.picture).toBe(expected);
});

test('a merge reports its items and cells, and its result is selected', () => {
  const board = new TestBoard('a1 . a1');
  const [dragged, target] = [board.item(0, 0), board.item(0, 2)];
  const said = drop(board, [0, 1]);
  const [cell, entity] = [board.cell(0, 2), board.item(0, 2)];
  expect(said.state(MergeSystem.STATE_MERGE)).toEqual({
    grid: board.grid,
    cell,
    entity,
    mergedCells: [board.cell(0, 0), cell],
    mergedEntities: [dragged, target],
    neighbors: [[board.cell(1, 2), board.cell(0, 1), board.cell(0, 3)]],
  });
  expect(said.pushed(DestroySystem.STATE_DESTROY).map((gone) => gone.entity)).toEqual([dragged, target]);
  expect(board.world.getComponent('selectionState')!.currentState).toMatchObject({
    source: MergeSelectionProducer.SOURCE_MERGE,
    entity,
  });
});

test('a merge with an unknown result fails without losing an item', () => {
  const broken = { components: { merge: { entityType: 'nothing' }, drag: {} } };
  const board = new TestBoard('broken broken', { entities: { broken } });
  expect(() => drop(board, [0, 1])).toThrow('nothing');
  expect(board.picture).toBe('broken broken');
});
