import { expect, test } from 'vitest';
import type { EntityConfig } from '../entities/EntityFactory';
import { RemoveSystem } from '../systems/RemoveSystem';
import { TestBoard } from '../testing/TestBoard';
import { CombinationSystem } from './CombinationSystem';
import type { ExplodeStateModel } from './ExplodeStateModel';
import { type ExplodeHandler, ExplodeSystem } from './ExplodeSystem';
import { RetrieverFactory } from './RetrieverFactory';

const item = (components: EntityConfig['components'], layer?: number): EntityConfig => ({
  layer,
  components,
});
const blastArea = { retriever: { type: 'radialSquare', radius: 1 } };
const entities = {
  red: item({ combination: {}, explode: {}, explodeAffectNeighbors: {} }),
  bomb: item({ explode: blastArea }),
  painter: item({ explode: blastArea, explodeBlastAsCombination: {} }),
  picky: item({ explode: { retriever: { ...blastArea.retriever, disallowComponents: ['sale'] } } }),
  box: item({ explodeOnBlast: {} }),
  safe: item({ explodeOnBlast: {}, sale: {} }),
  stone: item({}),
  ice: item({ explode: {}, explodeOnCombinationNeighbor: {} }),
  glass: item({ explode: {}, explodeOnBlastNeighbor: {} }),
  cloud: item({}, 6),
  lid: item({ explodeLayerOnExplode: { layers: [5] } }, 6),
  wide: item({ size: { cols: 2 }, explodeOneCell: {} }),
  reached: item({ goal: { goal: { isCompleted: true } } }),
};

const always: ExplodeHandler = { process: () => true };
const notClouds: ExplodeHandler = { process: (_cell, { type }) => type !== 'cloud' };

interface Play {
  /** The cells for which an explosion is requested. */
  requests?: [row: number, col: number][];
  /** Further entities and their cells. They lie in the layer above the items of the picture. */
  above?: Record<string, [row: number, col: number]>;
  testers?: ExplodeHandler[];
  handlers?: ExplodeHandler[];
}

function play(picture: string, { requests = [], above = {}, testers = [always], handlers }: Play = {}) {
  const board = new TestBoard(picture, { entities });
  const { world, random } = board;
  for (const [type, [row, col]] of Object.entries(above)) board.put(type, row, col);
  const retrieverFactory = new RetrieverFactory({ random });
  const patterns = [{ type: 'row', data: [[1, 1, 1]] }];
  const requested = requests.map(([row, col]) => ({ cell: board.cell(row, col) }));
  world.pushState(ExplodeSystem.DO_STATE_KEY, requested);
  const said = board.run(
    new CombinationSystem({ world, retrieverFactory, patterns }),
    new ExplodeSystem({ world, retrieverFactory, testers, handlers }),
    new RemoveSystem({ world }),
  );
  const records = said.state(ExplodeSystem.STATE)?.flat() ?? [];
  const find = (type: string) => records.find(({ entity }) => entity.type === type)!;
  return { board, records, order: types(records), find };
}

const types = (records: readonly ExplodeStateModel[]) => records.map(({ entity }) => entity.type).join(' ');
const ids = (neighbors: readonly { cell: { id: string } }[]) =>
  neighbors.map(({ cell }) => cell.id).join(' ');

test('a blast explodes entities that react to blasts, and lists them before its own', () => {
  const { order, find, board } = play('bomb box stone', { requests: [[0, 0]] });
  expect(order).toBe('box bomb');
  expect(find('box')).toMatchObject({ isBlast: true, blastedBy: find('bomb').entity });
  expect(find('bomb').blasted).toEqual([find('box')]);
  expect(board.picture).toBe('. . stone');

  expect(play('painter box', { requests: [[0, 0]] }).find('box').isBlast).toBe(false);
});

test('a blast does not affect items that its area excludes, nor cells with a request', () => {
  expect(play('picky safe box', { requests: [[0, 0]] }).order).toBe('picky');
  expect(play('picky box', { requests: [[0, 0]] }).order).toBe('box picky');
  const requests: Play['requests'] = [
    [0, 0],
    [0, 1],
  ];
  const { order, find } = play('bomb box', { requests });
  expect(order).toBe('bomb box');
  expect(find('box').isBlast).toBe(false);
});

test('a combination affects the cells beside it', () => {
  const { order, records, board } = play('red red red ice\nstone stone . glass', {
    above: { cloud: [1, 0] },
  });
  expect(order).toBe('red red ice red');
  expect(records[3]!.affected).toEqual([records[2]]);
  expect(records[0]).toMatchObject({ combinationType: 'row', remove: true, loopIndex: 0 });
  expect(ids(records[0]!.combinationNeighbors)).toBe('1:0 1:0 0:1');
  expect(board.picture).toBe('. / stone stone . glass');
});

test('if no rule counts the explosion of the upper entity, the one below it explodes', () => {
  const cell: [number, number] = [0, 0];
  const onCloud: Play = { requests: [cell], above: { cloud: cell } };
  expect(play('stone', onCloud).order).toBe('cloud');
  expect(play('stone', { ...onCloud, testers: [notClouds] }).order).toBe('stone');
  expect(play('stone', { ...onCloud, testers: [] }).order).toBe('');

  const handled = play('stone', { requests: [cell], testers: [], handlers: [always] });
  expect([handled.order, handled.board.picture]).toEqual(['stone', 'stone']);
  expect(play('stone', { requests: [cell], above: { lid: cell } }).order).toBe('stone lid');
});

test('an entity with `explodeOneCell` explodes only in the first cell that is hit', () => {
  const { records, board } = play('wide', {
    requests: [
      [0, 1],
      [0, 0],
    ],
  });
  expect(ids(records)).toBe('0:1');
  expect(board.picture).toBe('');
});

test('an entity is no target any more when its goal is reached', () => {
  const { records } = play('reached stone', {
    requests: [
      [0, 0],
      [0, 1],
    ],
  });
  expect(records.map(({ isGoalTarget }) => isGoalTarget)).toEqual([false, true]);
});
