import { expect, test } from 'vitest';
import { TestBoard } from '../testing/TestBoard';
import { Entity, LAYER_UPPER } from './Entity';

const big = { big: { components: { size: { rows: 2, cols: 2 } } } };

test('a large entity fills all cells of its size, or is not placed if it does not fit', () => {
  const board = new TestBoard('', { entities: big });
  board.put('big', 8, 6);
  expect(board.picture).toBe('');

  const entity = board.put('big', 7, 5);
  const size = entity.getComponent('size')!;
  expect(size.area.map(({ id }) => id)).toEqual(['7:5', '7:6', '8:5', '8:6']);
  expect(size.head).toBe(board.cell(7, 5));
  expect(board.grid.clean()).toEqual([entity]);
  expect(board.picture).toBe('');
});

test('a cell counts as full only if an item is in it, not a cloud above it', () => {
  const board = new TestBoard('. # a1');
  const [free, disabled, full] = [board.cell(0, 0), board.cell(0, 1), board.cell(0, 2)];
  for (const cell of [free, disabled, full]) cell.setEntity(new Entity('cloud', '', LAYER_UPPER));

  expect([free, disabled, full].map((cell) => [cell.isEmpty, cell.isAvailableForSetEntity])).toEqual([
    [true, true],
    [true, false],
    [false, false],
  ]);
  expect(full.invertedEntities.map(({ type }) => type)).toEqual(['cloud', 'a1']);
  full.setEntity(null, LAYER_UPPER);
  expect(full.entities.map(({ type }) => type)).toEqual(['a1']);
});

test('a mirrored grid mirrors only the look-ups that ask for it', () => {
  const { grid } = new TestBoard();
  grid.inverted = true;
  expect([grid.getCell(0, 0, true)?.col, grid.getCell(0, 0)?.col]).toEqual([6, 0]);
});

test.each([
  [{ x: 0, y: -1 }, '1:1 0:1 1:0 0:0'],
  [{ x: 0, y: 0 }, '1:1 1:0'],
])('a walk follows the first direction, %o, to the edge, then moves one step in the second', (up, path) => {
  const seen: string[] = [];
  const left = { x: -1, y: 0 };
  new TestBoard().grid.forEach({ begin: { x: 1, y: 1 }, dirs: [up, left] }, ({ id }) => seen.push(id));
  expect(seen.join(' ')).toBe(path);
});

test('the visible size is that of the smallest rectangle with all enabled cells', () => {
  const { grid } = new TestBoard();
  const play = ['2:1', '4:5'];
  grid.filterCells(({ id }) => !play.includes(id)).forEach((cell) => (cell.state = 0));
  expect(grid.visibleSize).toEqual({ rows: 3, cols: 5, rowsOffset: 2, colsOffset: 1 });
});

test('a search by component notices every change of the board', () => {
  const board = new TestBoard('gen a1 gen');
  const generators = () => board.grid.placed('emitOnTap').map(({ cell }) => cell.id);
  expect(generators()).toEqual(['0:0', '0:2']);

  board.cell(0, 0).setEntity(null);
  expect(generators()).toEqual(['0:2']);
  const { entity } = board.spot(0, 2);
  board.cell(0, 2).setEntity(null);
  board.cell(5, 5).setEntity(entity);
  expect(generators()).toEqual(['5:5']);
  entity.removeComponent('emitOnTap');
  expect(generators()).toEqual([]);
});
