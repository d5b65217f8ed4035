import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';
import { NeighborRetriever } from '../retrievers/NeighborRetriever';
import type { Retriever } from '../retrievers/Retriever';
import { CellComparer } from './CellComparer';

export interface CombinationRetrieverOptions {
  /** The cells from which to search. Without any, all cells of the grid. */
  cells?: readonly Cell[];
}

/** Finds groups of connected cells whose entities can be combined. */
export class CombinationRetriever implements Retriever {
  static readonly MIN_SIZE = 3;

  readonly #cells: readonly Cell[];

  constructor({ cells = [] }: CombinationRetrieverOptions = {}) {
    this.#cells = cells;
  }

  retrieve(grid: Grid): Cell[][] {
    const chunks: Cell[][] = [];
    /** Cells that already belong to a group. The cells of groups that are too small stay free. */
    const taken = new Set<Cell>();
    for (const start of this.#cells.length > 0 ? this.#cells : grid.cells.flat()) {
      if (!start || taken.has(start) || !combinationOf(start)) continue;
      const chunk = spread(grid, start, taken);
      if (chunk.length < CombinationRetriever.MIN_SIZE) continue;
      chunks.push(chunk);
      for (const cell of chunk) taken.add(cell);
    }
    return chunks;
  }
}

const combinationOf = (cell: Cell) => cell.getEntity()?.getEnabledComponent('combination') ?? null;

/** Every cell is compared with the first one, not with the neighbour from which it was reached. */
function spread(grid: Grid, origin: Cell, taken: Set<Cell>): Cell[] {
  const chunk = new Set<Cell>();
  const visit = (cell: Cell) => {
    chunk.add(cell);
    if (combinationOf(cell)?.visited) taken.add(cell);
    for (const [rows, cols] of NeighborRetriever.DIRECTION_4) {
      const neighbor = grid.getCell(cell.row + rows, cell.col + cols);
      if (!neighbor || taken.has(neighbor) || chunk.has(neighbor)) continue;
      const combination = combinationOf(neighbor);
      if (combination && CellComparer.compare(combination.compareType, origin, neighbor)) visit(neighbor);
    }
  };
  visit(origin);
  return [...chunk];
}
