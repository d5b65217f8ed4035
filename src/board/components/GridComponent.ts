import type { Cell } from '../entities/Cell';
import { Component } from '../entities/Component';
import type { Entity, EntityRecord } from '../entities/Entity';
import { Grid } from '../entities/Grid';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    tiles: GridComponent;
  }
}

export interface CellRecord {
  row: number;
  col: number;
  state: number;
  entity: EntityRecord;
}

/** The saved form of a board. `GridData` has the further fields that only authored levels use. */
export interface GridRecord {
  rows: number;
  cols: number;
  cells: CellRecord[];
}

/** The grid of a world. It has no cells until the grid loader has run. */
export class GridComponent extends Component {
  static readonly KEY = 'tiles';

  grid = new Grid();

  /** Returns null before the grid is loaded: saving it would replace the player's board by an empty one. */
  override serialize(): GridRecord | null {
    const { rows, cols } = this.grid;
    if (rows * cols === 0) return null;
    const cells: CellRecord[] = [];
    this.grid.forEachEntities((entity, cell) => {
      const { row, col, state } = cell;
      if (isFirstCellOf(entity, cell)) cells.push({ row, col, state, entity: entity.serialize() });
    });
    return { rows, cols, cells };
  }
}

const isFirstCellOf = (entity: Entity, cell: Cell) =>
  (entity.getEnabledComponent('size')?.head ?? cell) === cell;
