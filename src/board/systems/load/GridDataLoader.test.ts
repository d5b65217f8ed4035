import { afterEach, expect, test, vi } from 'vitest';
import { EntityProbability } from '../../entities/EntityProbability';
import { TestBoard } from '../../testing/TestBoard';
import type { GridData } from './GridData';
import { GridDataLoader, type GridDataLoaderOptions } from './GridDataLoader';
import { LoadSystem } from './LoadSystem';

afterEach(() => vi.restoreAllMocks());

function load(tiles?: GridData, options: Partial<GridDataLoaderOptions> = {}) {
  const board = new TestBoard('', {
    entities: { grid: { components: { entityProbability: {}, entityPool: {} } } },
  });
  const { world, entitySystem } = board;
  const loader = new GridDataLoader({ world, entitySystem, ...options });
  const system = new LoadSystem({ world, loaders: [{ key: 'tiles', loader }] });
  const before = board.grid;
  const reload = (data: GridData | undefined) => {
    system.load({ tiles: data });
    return world.getComponent('tiles')!.grid;
  };
  return { world, before, reload, grid: reload(tiles) };
}

const items = ({ grid }: Pick<ReturnType<typeof load>, 'grid'>) =>
  grid
    .filterCells(({ isFill }) => isFill)
    .map((cell) => `${cell.id} ${cell.getEntity()!.type}`)
    .join(', ');

test('a saved board is the same after loading', () => {
  const board = new TestBoard('a1 . gen\n# rock');
  board.item(0, 0).getComponent('animation')!.enable = false;
  const saved = board.world.serialize().components as { tiles: GridData };
  const restored = load(JSON.parse(JSON.stringify(saved.tiles)) as GridData);

  expect(items(restored)).toBe('0:0 a1, 0:2 gen, 1:1 rock');
  expect(restored.world.serialize().components).toEqual(saved);
  expect(restored.grid.getCell(0, 0)!.getEntity()!.hasEnabledComponent('animation')).toBe(true);
  expect(restored.world.getState(GridDataLoader.stateOf('tiles'))?.data).toBe(restored.grid);
  expect(restored.world.getState(LoadSystem.STATE)?.data).toBe(restored.world);
});

test.each<[string, GridData['cells'], string]>([
  ['outside the grid', [{ row: 9, col: 0, entity: { type: 'a1' } }], ''],
  ['in a disabled cell', [{ row: 0, col: 0, state: 0, entity: { type: 'a1' } }], ''],
  [
    'in one cell: the last state and the last item count',
    [
      { row: 0, col: 0, state: 0, entity: { type: 'a1' } },
      { row: 0, col: 0, entity: { type: 'b1' } },
    ],
    '0:0 b1',
  ],
])('records %s', (_, cells, expected) => {
  expect(items(load({ rows: 9, cols: 7, cells }))).toBe(expected);
});

test('loading skips items of unknown types and unknown components, and keeps the rest', () => {
  const warning = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const cells = [
    { row: 0, col: 0, entity: { type: 'a1' } },
    { row: 0, col: 1, entity: { type: 'long-gone' } },
    { row: 0, col: 2, entity: { type: 'a1', components: { longGone: {} } } },
    { row: 0, col: 3, entity: { type: 'b1' } },
  ];
  expect(items(load({ rows: 9, cols: 7, cells }))).toBe('0:0 a1, 0:2 a1, 0:3 b1');
  expect(warning).toHaveBeenCalledTimes(2);
});

test('a failed load does not change the board, and a board that was never loaded is not saved', () => {
  const { world, before, reload } = load();
  expect(world.getComponent('tiles')!.grid).toBe(before);
  const undecided = { rows: 1, cols: 1, cells: [{ row: 0, col: 0, randomEntities: { a1: {} } }] };
  expect(() => reload(undecided)).toThrow('No random source');
  expect(world.getComponent('tiles')!.grid).toBe(before);

  const neverLoaded = new TestBoard().factory.create('world');
  expect(neverLoaded.serialize().components).toEqual({});
});

test('random cells are filled from the drop groups first; unused groups go to the pool', () => {
  const { grid } = load({
    rows: 1,
    cols: 2,
    cells: [{ row: 0, col: 1, randomEntities: { a1: {}, b1: {} } }],
    drop: { entities: [['rock'], ['a2', 'b1', 'a1'], ['a1', 'a1']] },
  });
  expect(items({ grid })).toBe('0:1 b1');
  const groups = grid.getComponent('entityPool')!.entities.map((group) => group.map(({ type }) => type));
  expect(groups).toEqual([['rock'], ['a1', 'a1']]);
});

test('a level fills its empty cells at random, until it passes the checks or `attempts` is reached', () => {
  const level = {
    rows: 1,
    cols: 3,
    cells: [{ row: 0, col: 1, state: 0 }],
    probabilities: { a1: new EntityProbability({ amount: 1 }).toJSON() },
    fill: true,
  };
  const check = vi.fn(() => false);
  const { grid, reload } = load(level, { gridCheckers: [{ check }], attempts: 3 });
  expect(items({ grid })).toBe('0:0 a1');
  expect(check).toHaveBeenCalledTimes(3);
  reload(level);
  expect(check).toHaveBeenCalledTimes(4);
});
