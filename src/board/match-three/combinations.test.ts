import { expect, test } from 'vitest';
import { TestBoard } from '../testing/TestBoard';
import { ChunkClassifier } from './ChunkClassifier';
import { CombinationRetriever } from './CombinationRetriever';
import { CombinationSystem } from './CombinationSystem';
import { RetrieverFactory } from './RetrieverFactory';

const kind = (compareType: string, id = 0) => ({
  components: { combination: { compareType }, group: { id } },
});
const entities = {
  red: kind('byType'),
  blue: kind('byType'),
  any: kind('isTrue'),
  cat: kind('byGroup', 1),
  dog: kind('byGroup', 1),
  lone: kind('byGroup'),
  odd: kind('constructor'),
};
const setUp = (picture: string) => {
  const board = new TestBoard(picture, { entities });
  return { ...board, board, retrieverFactory: new RetrieverFactory({ random: board.random }) };
};

test.each([
  ['two are too few', 'red red . red', ''],
  ['three around a corner', 'red red / red', '0:0 1:0 0:1'],
  ['a joker joins the group that it completes', 'blue any red red', '0:2 0:1 0:3'],
  ['a joker joins only one group and does not connect it to another', 'red red any blue blue', '0:0 0:1 0:2'],
  ['a group of several types', 'cat dog cat / lone lone lone', '0:0 0:1 0:2'],
  ['an unknown comparison finds nothing', 'odd odd odd', ''],
])('%s', (_, picture, expected) => {
  const { grid } = setUp(picture.replace(' / ', '\n'));
  const chunks = new CombinationRetriever().retrieve(grid);
  expect(chunks.map((chunk) => chunk.map(({ id }) => id).join(' ')).join(' | ')).toBe(expected);
});

const patterns = [
  { type: 'row', data: [[1, 1, 1]] },
  { type: 'column', data: [[1], [1], [1]] },
  {
    type: 'corner',
    data: [
      [1, 0, 0],
      [1, 0, 0],
      [1, 1, 1],
    ],
  },
];

test.each([
  ['red red red', 'row', ['row'], 3],
  ['red / red / red / red', 'column', ['column', 'column'], 4],
  ['red . blue / red . blue / red red red', 'corner', ['row', 'column', 'corner'], 5],
  ['red red / red', '', [], 0],
])('the shape of %s is "%s"', (picture, type, matches, size) => {
  const { grid } = setUp(picture.replaceAll(' / ', '\n'));
  const cells = grid.filterCells((cell) => cell.getEntity()?.type === 'red');
  const result = new ChunkClassifier({ patterns }).classify(cells);
  expect(result.type).toBe(type);
  expect(result.patterns.map((match) => match.type)).toEqual(matches);
  expect(result.chunk).toHaveLength(size);
});

test('the number of combinations grows during a run and starts again with the next', () => {
  const { board, world, retrieverFactory } = setUp('red red red\nblue blue blue');
  const system = new CombinationSystem({ world, retrieverFactory, patterns });
  const found = () => {
    system.process();
    const { comboIndex, combinations } = world.getState(CombinationSystem.STATE)!.data;
    return [comboIndex, combinations.map(({ type, chunk }) => `${type} ${chunk[0]!.entity.type}`)];
  };
  expect(found()).toEqual([2, ['row red', 'row blue']]);
  expect(board.item(1, 2).getComponent('combination')!.combinationIndex).toBe(1);
  expect(found()[0]).toBe(4);
  system.preProcess();
  expect(found()[0]).toBe(2);
});

test.each([
  ['single', {}, '0:0'],
  ['diagonal', { size: 2 }, '1:1 2:2'],
  ['radialSquare', { radius: 1 }, '0:0 0:1 1:0 1:1'],
  ['group', {}, '0:0 0:2 1:1'],
  ['neighbor', {}, '1:0 0:1'],
  ['emptyCell', { limit: 2 }, '0:1 1:0'],
])('the retriever "%s" finds its cells around a corner', (type, options, expected) => {
  const { board, grid, retrieverFactory } = setUp('cat . dog\n. cat red');
  const cell = board.cell(0, 0);
  const retriever = retrieverFactory.createRetriever(type, { cell, chunk: [cell], ...options });
  expect(retriever.retrieve(grid).map((group) => group.map(({ id }) => id).join(' '))).toEqual([expected]);
});

test('for an item without a group, only the random retriever finds one', () => {
  const { board, grid, retrieverFactory } = setUp('red cat dog');
  const sizes = (type: string) =>
    retrieverFactory
      .createRetriever(type, { cell: board.cell(0, 0) })
      .retrieve(grid)
      .map(({ length }) => length);
  expect([sizes('group'), sizes('randomGroup'), sizes('all')]).toEqual([[], [2], [63]]);
  expect(() => sizes('toString')).toThrow('Not found retriever by type: toString');
});
