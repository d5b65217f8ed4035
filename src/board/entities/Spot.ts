import type { Cell } from './Cell';
import type { Entity } from './Entity';
import type { Grid } from './Grid';

/** An entity and where it stands, or stood: what most inputs and world states speak of. */
export interface Spot {
  grid: Grid;
  cell: Cell;
  entity: Entity;
}
