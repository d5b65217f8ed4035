import type { Cell } from '../../entities/Cell';
import type { ComponentKey } from '../../entities/ComponentTypes';
import type { Grid } from '../../entities/Grid';
import type { Spot } from '../../entities/Spot';

/** What stands in some cells and has the component switched on, whatever its layer. */
export const entitiesWith = (key: ComponentKey, grid: Grid, cells: readonly Cell[]): Spot[] =>
  cells.flatMap((cell) => cell.getEntitiesByComponentName(key).map((entity) => ({ grid, cell, entity })));
