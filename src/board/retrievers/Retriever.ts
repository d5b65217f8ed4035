import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';

/** A step to a neighbouring cell. */
export type Direction = readonly [rows: number, cols: number];

/** Finds cells of a grid by a geometric rule, in chunks that belong together. */
export interface Retriever {
  retrieve(grid: Grid): Cell[][];
}
