import { Random } from '#core/random/Random';
import type { Cell } from '../entities/Cell';
import type { Grid } from '../entities/Grid';
import { EmptyCellRetriever } from './EmptyCellRetriever';

/** Any of the empty cells, each as likely as the others; null on a full grid. */
export function pickEmptyCell(grid: Grid): Cell | null {
  const [cells = []] = new EmptyCellRetriever().retrieve(grid);
  return new Random().sample(cells);
}
