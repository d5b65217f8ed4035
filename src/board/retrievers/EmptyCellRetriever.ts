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
    // A set is walked in the order of its growth, cells added on the way included.
    const reached = new Set(start ? [start] : []);
    for (const cell of reached) {
      if (cell.isEmpty && found.push(cell) === this.#limit) break;
      for (const [rows, cols] of AROUND) {
        const neighbor = grid.getCell(cell.row + rows, cell.col + cols);
        if (neighbor) reached.add(neighbor);
      }
    }
    return [found];
  }
}
