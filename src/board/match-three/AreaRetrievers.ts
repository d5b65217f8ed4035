import type { Random } from '#core/random/Random';
import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';
import type { Direction, Retriever } from '../retrievers/Retriever';

// Each of these classes finds the cells that a blast of one shape covers.

export class AllRetriever implements Retriever {
  retrieve(grid: Grid): Cell[][] {
    return [grid.filterCells(() => true)];
  }
}

export interface RelativeRetrieverOptions {
  cell?: Cell | null;
}

/** Finds cells by their position relative to a given cell. Without that cell it finds none. */
abstract class RelativeRetriever implements Retriever {
  readonly #cell: Cell | null;

  constructor({ cell = null }: RelativeRetrieverOptions = {}) {
    this.#cell = cell;
  }

  retrieve(grid: Grid): Cell[][] {
    const cell = this.#cell && grid.getCell(this.#cell.row, this.#cell.col);
    const group = cell && this.findGroup(cell, grid);
    return group ? [group] : [];
  }

  protected abstract findGroup(cell: Cell, grid: Grid): Cell[] | null;
}

export class SingleRetriever extends RelativeRetriever {
  protected override findGroup(cell: Cell): Cell[] {
    return [cell];
  }
}

export interface DiagonalRetrieverOptions extends RelativeRetrieverOptions {
  /** The length of the arms in cells. */
  size?: number;
}

const DIAGONALS: readonly Direction[] = [
  [1, 1],
  [1, -1],
  [-1, 1],
  [-1, -1],
];

/** A cross of diagonal arms, without its centre. */
export class DiagonalRetriever extends RelativeRetriever {
  readonly #size: number;

  constructor({ size = 1, ...options }: DiagonalRetrieverOptions = {}) {
    super(options);
    this.#size = size;
  }

  protected override findGroup({ row, col }: Cell, grid: Grid): Cell[] {
    const group: Cell[] = [];
    for (const [rows, cols] of DIAGONALS)
      for (let distance = 1; distance <= this.#size; distance++) {
        const cell = grid.getCell(row + rows * distance, col + cols * distance);
        if (cell) group.push(cell);
      }
    return group;
  }
}

export interface RadialSquareRetrieverOptions extends RelativeRetrieverOptions {
  radius?: number;
}

/** The square around a cell, the cell included. */
export class RadialSquareRetriever extends RelativeRetriever {
  readonly #radius: number;

  constructor({ radius = 1, ...options }: RadialSquareRetrieverOptions = {}) {
    super(options);
    this.#radius = radius;
  }

  protected override findGroup({ row, col }: Cell, grid: Grid): Cell[] {
    const isNear = (cell: Cell) =>
      Math.abs(cell.row - row) <= this.#radius && Math.abs(cell.col - col) <= this.#radius;
    return grid.filterCells(isNear);
  }
}

export interface GroupRetrieverOptions extends RelativeRetrieverOptions {
  /** For a cell whose item has no group: chooses one of the groups on the board. */
  random?: Random;
}

/** All cells whose items have the same group as that of the given cell. */
export class GroupRetriever extends RelativeRetriever {
  readonly #random: Random | undefined;

  constructor({ random, ...options }: GroupRetrieverOptions = {}) {
    super(options);
    this.#random = random;
  }

  protected override findGroup(cell: Cell, grid: Grid): Cell[] | null {
    const id = groupOf(cell) || this.#pickGroup(grid);
    return id ? grid.filterCells((other) => groupOf(other) === id) : null;
  }

  #pickGroup(grid: Grid): number {
    const ids = new Set(grid.filterCells((cell) => groupOf(cell) !== 0).map(groupOf));
    return this.#random?.shuffle([...ids]).at(-1) ?? 0;
  }
}

const groupOf = (cell: Cell): number => cell.getEntity()?.getEnabledComponent('group')?.id ?? 0;
