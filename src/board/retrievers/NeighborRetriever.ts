import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';
import type { Direction, Retriever } from './Retriever';

/** Up, down, left, right. */
const STRAIGHT: readonly Direction[] = [
  [-1, 0],
  [1, 0],
  [0, -1],
  [0, 1],
];

export interface NeighborRetrieverOptions {
  chunk?: readonly Cell[];
  dirs?: readonly Direction[];
}

/** Finds the cells around a group of cells, empty or not. */
export class NeighborRetriever implements Retriever {
  static readonly DIRECTION_4 = STRAIGHT;
  /** The diagonal directions follow the straight ones, clockwise from the top right. */
  static readonly DIRECTION_8: readonly Direction[] = [...STRAIGHT, [-1, 1], [1, 1], [1, -1], [-1, -1]];

  readonly #chunk: readonly Cell[];
  readonly #dirs: readonly Direction[];

  constructor({ chunk = [], dirs = STRAIGHT }: NeighborRetrieverOptions = {}) {
    this.#chunk = chunk;
    this.#dirs = dirs;
  }

  retrieve(grid: Grid): Cell[][] {
    const reached = new Set(this.#chunk);
    const own = reached.size;
    for (const { row, col } of this.#chunk)
      for (const [rows, cols] of this.#dirs) {
        const neighbor = grid.getCell(row + rows, col + cols);
        if (neighbor) reached.add(neighbor);
      }
    return [[...reached].slice(own)];
  }
}
