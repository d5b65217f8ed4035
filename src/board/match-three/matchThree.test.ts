import { expect, test } from 'vitest';
import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';
import type { World } from '../entities/World';
import type { EntitySystem } from '../systems/EntitySystem';
import { GridDataLoader } from '../systems/load/GridDataLoader';
import { RemoveSystem } from '../systems/RemoveSystem';
import { PipelineProcessSystem } from '../systems/System';
import { TestBoard } from '../testing/TestBoard';
import { CombinationSystem } from './CombinationSystem';
import { ExplodeSystem } from './ExplodeSystem';
import { RetrieverFactory } from './RetrieverFactory';

const colors = ['red', 'green', 'blue', 'yellow', 'violet', 'white'];
const entities = {
  grid: { components: { entityProbability: {} } },
  ...Object.fromEntries(colors.map((color) => [color, { components: { combination: {}, explode: {} } }])),
};
const patterns = [
  { type: 'row', data: [[1, 1, 1]] },
  { type: 'column', data: [[1], [1], [1]] },
];

/** Lets items fall into the empty cells below them, and adds new ones at the top. */
class FallSystem extends PipelineProcessSystem {
  readonly #entitySystem: EntitySystem;

  constructor({ world, entitySystem }: { world: World; entitySystem: EntitySystem }) {
    super({ world });
    this.#entitySystem = entitySystem;
  }

  override process(): boolean {
    const { grid } = this.world.getComponent('tiles')!;
    const { probabilities } = grid.getComponent('entityProbability')!;
    for (let col = 0; col < grid.cols; col++) {
      const column = grid.filterCells((cell) => cell.col === col).reverse();
      const items = column.flatMap((cell) => cell.clean());
      for (const cell of column)
        cell.setEntity(items.shift() ?? this.#entitySystem.createRandomEntity(probabilities));
    }
    return false;
  }
}

function swap(a: Cell, b: Cell): void {
  const [entityA, entityB] = [a.getEntity(), b.getEntity()];
  a.setEntity(entityB);
  b.setEntity(entityA);
}

/** Makes the first swap of neighbours that completes a combination. */
function makeMove(grid: Grid, combinations: CombinationSystem): boolean {
  for (const a of grid.filterCells(() => true))
    for (const b of [grid.getCell(a.row, a.col + 1), grid.getCell(a.row + 1, a.col)]) {
      if (!b) continue;
      swap(a, b);
      if (combinations.compute(grid, [a, b]).length > 0) return true;
      swap(a, b);
    }
  return false;
}

test('a random board has no combinations, neither at the start nor after each swap has exploded', () => {
  const board = new TestBoard('', { entities, seed: 'sweets' });
  const { world, entitySystem, random } = board;
  const retrieverFactory = new RetrieverFactory({ random });
  const combinations = new CombinationSystem({ world, retrieverFactory, patterns });
  const loader = new GridDataLoader({
    world,
    entitySystem,
    gridCheckers: [{ check: (grid) => combinations.compute(grid).length === 0 }],
  });
  const probabilities = Object.fromEntries(colors.map((color) => [color, { amount: Infinity }]));
  loader.load('tiles', { rows: 6, cols: 6, fill: true, probabilities });
  const { grid } = world.getComponent('tiles')!;
  const expectRest = () => {
    expect(grid.filterCells(({ isFill }) => isFill)).toHaveLength(36);
    expect(combinations.hasCombinations).toBe(false);
  };
  expectRest();

  const found: number[] = [];
  while (found.length < 10 && makeMove(grid, combinations)) {
    const said = board.run(
      combinations,
      new ExplodeSystem({ world, retrieverFactory, testers: [{ process: () => true }] }),
      new RemoveSystem({ world }),
      new FallSystem({ world, entitySystem }),
    );
    const removed = said.pushed(RemoveSystem.STATE).map(({ entity }) => entity);
    found.push(said.state(CombinationSystem.STATE)!.comboIndex);
    expect(removed.length).toBeGreaterThanOrEqual(3 * found.at(-1)!);
    expect(grid.filterEntities((entity) => removed.includes(entity))).toEqual([]);
    expectRest();
  }
  // At least one swap has led to further combinations when items fell down.
  expect(Math.max(...found)).toBeGreaterThan(1);
});
