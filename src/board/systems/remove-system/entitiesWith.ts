import type { Cell } from '../../entities/Cell';
import type { ComponentKey } from '../../entities/ComponentTypes';
import type { Grid } from '../../entities/Grid';
import type { Spot } from '../../entities/Spot';

/** Returns the entities in the cells, of all layers, that have the component enabled. */
export const entitiesWith = (key: ComponentKey, grid: Grid, cells: readonly Cell[]): Spot[] =>
  cells.flatMap((cell) => cell.getEntitiesByComponentName(key).map((entity) => ({ grid, cell, entity })));
