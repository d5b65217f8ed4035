import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';
import type { Direction, Retriever } from './Retriever';

export interface EmptyCellRetrieverOptions {
  /** The cell from which to search. By default the first one of the grid. */
  cell?: Cell | null;
  /** The number of cells to find. 0 means all. */
  limit?: number;
}

/** Clockwise from the top right: the order in which items fall around a generator. */
const AROUND: readonly Direction[] = [
  [-1, 1],
  [0, 1],
  [1, 1],
  [1, 0],
  [1, -1],
  [0, -1],
  [-1, -1],
  [-1, 0],
];

/** Finds empty cells, the nearest first. */
export class EmptyCellRetriever implements Retriever {
  readonly #cell: Cell | null;
  readonly #limit: number;

  constructor({ cell = null, limit = 0 }: EmptyCellRetrieverOptions = {}) {
    this.#cell = cell;
    this.#limit = limit;
  }

  retrieve(grid: Grid): Cell[][] {
    const found: Cell[] = [];
    const start = this.#cell ?? grid.getCell(0, 0);
    for (const cell of start ? walkFrom(start, grid) : [])
      if (cell.isEmpty && found.push(cell) === this.#limit) break;
    return [found];
  }
}

/** The order of the search from each cell. It never changes, as cells do not move. */
const walks = new WeakMap<Cell, ReadonlySet<Cell>>();

function walkFrom(start: Cell, grid: Grid): ReadonlySet<Cell> {
  const known = walks.get(start);
  if (known) return known;
  // The loop also visits the cells that are added to the set meanwhile.
  const reached = new Set([start]);
  for (const { row, col } of reached)
    for (const [rows, cols] of AROUND) {
      const neighbor = grid.getCell(row + rows, col + cols);
      if (neighbor) reached.add(neighbor);
    }
  walks.set(start, reached);
  return reached;
}
