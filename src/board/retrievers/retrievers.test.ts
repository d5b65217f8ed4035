import { expect, test } from 'vitest';
import type { Cell } from '../entities/Cell';
import { TestBoard } from '../testing/TestBoard';
import { EmptyCellRetriever } from './EmptyCellRetriever';
import { NeighborRetriever } from './NeighborRetriever';
import type { Retriever } from './Retriever';

const board = new TestBoard();
const find = (retriever: Retriever, { grid } = board) =>
  retriever
    .retrieve(grid)
    .map((chunk) => chunk.map(({ id }: Cell) => id).join(' '))
    .join(' | ');

test.each([
  [
    4,
    3,
    '4:3 3:4 4:4 5:4 5:3 5:2 4:2 3:2 3:3 2:5 3:5 4:5 2:3 2:4 5:5 6:5 6:4 6:3 6:2 6:1 5:1 4:1 3:1 2:1 2:2',
  ],
  [0, 0, '0:0 0:1 1:1 1:0 0:2 1:2 2:2 2:1 2:0 0:3'],
])('empty cells around %i:%i are found ring by ring', (row, col, expected) => {
  const limit = expected.split(' ').length;
  expect(find(new EmptyCellRetriever({ cell: board.cell(row, col), limit }))).toBe(expected);
});

test('only empty cells are found, and none on a full board', () => {
  const tight = new TestBoard(Array(9).fill('a1 a1 a1 a1 a1 a1 a1').join('\n'));
  expect(find(new EmptyCellRetriever({ cell: tight.cell(0, 0) }), tight)).toBe('');
  tight.cell(8, 6).setEntity(null);
  expect(find(new EmptyCellRetriever({ limit: 5 }), tight)).toBe('8:6');
});

test('each neighbour of a group is found once, and no cell of the group itself', () => {
  const { DIRECTION_8 } = NeighborRetriever;
  const [corner, inner, next] = [board.cell(0, 0), board.cell(4, 3), board.cell(4, 4)];
  expect(find(new NeighborRetriever({ chunk: [corner] }))).toBe('1:0 0:1');
  expect(find(new NeighborRetriever({ chunk: [inner], dirs: DIRECTION_8 }))).toBe(
    '3:3 5:3 4:2 4:4 3:4 5:4 5:2 3:2',
  );
  expect(find(new NeighborRetriever({ chunk: [inner, next] }))).toBe('3:3 5:3 4:2 3:4 5:4 4:5');
});
