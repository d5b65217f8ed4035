import type { Cell } from './Cell';
import type { Entity } from './Entity';
import type { Grid } from './Grid';

/** An entity with its cell, or the cell that it has just left. Most inputs and world states carry one. */
export interface Spot {
  grid: Grid;
  cell: Cell;
  entity: Entity;
}
