import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';
import type { Direction, Retriever } from './Retriever';

export interface EmptyCellRetrieverOptions {
  /** Where the search starts; the first cell of the grid when there is none. */
  cell?: Cell | null;
  /** How many cells are enough; 0 asks for all. */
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

/** Empty cells, the nearest first. */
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

/** Cells do not move, so each walk is made once. */
const walks = new WeakMap<Cell, ReadonlySet<Cell>>();

function walkFrom(start: Cell, grid: Grid): ReadonlySet<Cell> {
  const known = walks.get(start);
  if (known) return known;
  // A set is walked in the order of its growth, cells added on the way included.
  const reached = new Set([start]);
  for (const { row, col } of reached)
    for (const [rows, cols] of AROUND) {
      const neighbor = grid.getCell(row + rows, col + cols);
      if (neighbor) reached.add(neighbor);
    }
  walks.set(start, reached);
  return reached;
}
