import type { Grid } from '#board/entities/Grid';
import type { World } from '#board/entities/World';
import type { CellData, GridData } from '#board/systems/load/GridData';
import type { SyncAdapter } from '#board/systems/sync-state-system/SyncStateSystem';
import { EntityLocation } from '../boardNames';
import { isKnownType } from '../items/isKnownType';
import type { ItemCatalogue } from '../items/itemFamilies';
import type { EntityRecords } from './EntityRecords';

type Place = Pick<CellData, 'row' | 'col'>;

export interface GridSyncHandlerOptions {
  entities: EntityRecords;
  catalogue: ItemCatalogue;
  rows: number;
  cols: number;
}

/**
 * Saves and loads the items on the grid. The list of the player's items also contains those in the inventory, which are
 * not changed.
 */
export class GridSyncHandler implements SyncAdapter {
  readonly #options: GridSyncHandlerOptions;
  /** The ids of items that this version cannot show. They stay saved for a version that can. */
  #hidden: ReadonlySet<string> = new Set();

  constructor(options: GridSyncHandlerOptions) {
    this.#options = options;
  }

  load(): { tiles: GridData } | null {
    const { entities, catalogue, rows, cols } = this.#options;
    if (!entities.isSynced()) return null;
    const free = new Map<string, Place>();
    for (let row = 0; row < rows; row++)
      for (let col = 0; col < cols; col++) free.set(`${row}:${col}`, { row, col });
    const cells: CellData[] = [];
    const crowded: CellData['entity'][] = [];
    // Place unknown items last. Their cells looked empty, and the player may have put other items there.
    const unseenLast = [...entities.getEntities(EntityLocation.Grid)].sort(
      (a, b) => Number(isKnownType(catalogue, b.type)) - Number(isKnownType(catalogue, a.type)),
    );
    for (const { id, type, components, location } of unseenLast) {
      const [row, col] = Array.isArray(location.position) ? location.position : [-1, -1];
      if (row < 0 || row >= rows || col < 0 || col >= cols) continue;
      const entity = { id, type, components };
      if (free.delete(`${row}:${col}`)) cells.push({ row, col, entity });
      else crowded.push(entity);
    }
    // If two items were saved in the same cell, the second one gets an empty cell.
    for (const place of free.values()) {
      const entity = crowded.shift();
      if (!entity) break;
      cells.push({ ...place, entity });
    }
    return { tiles: { rows, cols, cells } };
  }

  /** Finds out which saved items the loaded grid does not contain. */
  process(grid: Grid): void {
    const shown = new Set(grid.filterEntities(() => true).map(({ id }) => id));
    const { entities } = this.#options;
    this.#hidden = new Set([...entities.getEntityIds(EntityLocation.Grid)].filter((id) => !shown.has(id)));
  }

  save(world: World): void {
    const { entities } = this.#options;
    const board = world.getComponent('tiles')?.serialize();
    if (!board) return;
    const gone = new Set(entities.getEntityIds(EntityLocation.Grid));
    // List the fields one by one. Spreading the records would take longer than the rest of a save.
    for (const { row, col, entity } of board.cells) {
      const { id, type, components } = entity;
      const location = { id: EntityLocation.Grid, position: [row, col] } as const;
      entities.addEntity({ id, type, components, location });
      gone.delete(id);
    }
    for (const id of gone) if (!this.#hidden.has(id)) entities.deleteEntity(id);
    entities.sync();
  }
}
