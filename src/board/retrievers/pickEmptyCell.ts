import { Random } from '#core/random/Random';
import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';
import { EmptyCellRetriever } from './EmptyCellRetriever';

/** Returns a random empty cell, or null when the grid is full. */
export function pickEmptyCell(grid: Grid): Cell | null {
  const [cells = []] = new EmptyCellRetriever().retrieve(grid);
  return new Random().sample(cells);
}
