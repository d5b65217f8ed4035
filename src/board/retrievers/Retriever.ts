import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';

/** A step to a neighbouring cell. */
export type Direction = readonly [rows: number, cols: number];

/** Finds cells of a grid by a geometric rule. Returns them in groups. */
export interface Retriever {
  retrieve(grid: Grid): Cell[][];
}
