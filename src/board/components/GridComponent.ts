import { Component } from '../entities/Component';
import type { EntityRecord } from '../entities/Entity';
import { Grid } from '../entities/Grid';

export interface CellRecord {
  row: number;
  col: number;
  state: number;
  entity: EntityRecord;
}

export interface GridRecord {
  rows: number;
  cols: number;
  cells: CellRecord[];
}

/** The grid of a world; empty until its loader has built one. */
export class GridComponent extends Component {
  grid = new Grid();

  override serialize(): GridRecord {
    const { rows, cols } = this.grid;
    const cells: CellRecord[] = [];
    this.grid.forEachEntities((entity, { row, col, state }) =>
      cells.push({ row, col, state, entity: entity.serialize() }),
    );
    return { rows, cols, cells };
  }
}
