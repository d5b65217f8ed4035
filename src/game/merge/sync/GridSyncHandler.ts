import type { World } from '#board/entities/World';
import type { CellData, GridData } from '#board/systems/load/GridData';
import type { SyncAdapter } from '#board/systems/sync-state-system/SyncStateSystem';
import { EntityLocation } from '../../configs/merge/boardNames';
import type { EntityRecords } from './EntityRecords';

export interface GridSyncHandlerOptions {
  entities: EntityRecords;
  /** Has them stored: the costly step, which may wait. */
  entitySync: Pick<EntityRecords, 'sync'>;
  rows: number;
  cols: number;
}

/** Keeps the items on the grid. Those in the inventory lie in the same list, and are left alone. */
export class GridSyncHandler implements SyncAdapter {
  readonly #options: GridSyncHandlerOptions;

  constructor(options: GridSyncHandlerOptions) {
    this.#options = options;
  }

  load(): { tiles: GridData } | null {
    const { entities, rows, cols } = this.#options;
    if (!entities.isSynced()) return null;
    const cells: CellData[] = [];
    for (const { id, type, components, location } of entities.getEntities(EntityLocation.Grid)) {
      const [row, col] = location.position;
      if (row >= 0 && row < rows && col >= 0 && col < cols)
        cells.push({ row, col, entity: { id, type, components } });
    }
    return { tiles: { rows, cols, cells } };
  }

  save(world: World): void {
    const { entities, entitySync } = this.#options;
    const board = world.getComponent('tiles')?.serialize();
    if (!board) return;
    const gone = new Set(entities.getEntityIds(EntityLocation.Grid));
    // Field by field: spreading the records takes longer than all the rest of a save.
    for (const { row, col, entity } of board.cells) {
      const { id, type, components } = entity;
      const location = { id: EntityLocation.Grid, position: [row, col] } as const;
      entities.addEntity({ id, type, components, location });
      gone.delete(id);
    }
    for (const id of gone) entities.deleteEntity(id);
    entitySync.sync();
  }
}
