import type { World } from '#board/entities/World';
import type { CellData, GridData } from '#board/systems/load/GridData';
import type { SyncAdapter } from '#board/systems/sync-state-system/SyncStateSystem';
import { isRecord } from '#core/data/records';
import { getEntityInfo } from '#game/player/getEntityInfo';
import { savedLockType } from './EntityRecords';
import type { GridSyncHandler } from './GridSyncHandler';

type PlacedEntity = NonNullable<CellData['entity']>;

export interface ConfigMergeStrategy {
  /** Returns the item that replaces the saved one, or null if that stays. */
  merge(saved: PlacedEntity, starting: PlacedEntity): PlacedEntity | null;
}

export interface GridSyncConfigMergerOptions {
  gridSyncHandler: GridSyncHandler;
  startingBoard: GridData;
  /** The first strategy that returns an item decides. */
  mergeStrategies: readonly ConfigMergeStrategy[];
}

/**
 * Updates the cells of a saved board that the player has not reached yet to the starting board of the current version.
 */
export class GridSyncConfigMerger implements SyncAdapter {
  readonly #options: GridSyncConfigMergerOptions;

  constructor(options: GridSyncConfigMergerOptions) {
    this.#options = options;
  }

  load(): { tiles: GridData } | null {
    const saved = this.#options.gridSyncHandler.load();
    if (!saved) return null;
    const starting = new Map(
      this.#options.startingBoard.cells?.map(({ row, col, entity }) => [`${row}:${col}`, entity]),
    );
    const cells = saved.tiles.cells?.map((cell) => {
      const { row, col, entity } = cell;
      const merged = this.#merge(entity, starting.get(`${row}:${col}`));
      return merged ? { row, col, entity: { ...merged, id: entity?.id } } : cell;
    });
    return { tiles: { ...saved.tiles, cells } };
  }

  save(world: World): void {
    this.#options.gridSyncHandler.save(world);
  }

  #merge(saved: PlacedEntity | undefined, starting: PlacedEntity | undefined): PlacedEntity | null {
    if (!saved || !starting) return null;
    for (const strategy of this.#options.mergeStrategies) {
      const merged = strategy.merge(saved, starting);
      if (merged) return merged;
    }
    return null;
  }
}

/** Replaces boxes that are still closed. */
export class HiddenCellConfigMergeStrategy implements ConfigMergeStrategy {
  readonly #hiddenLines: readonly string[];

  constructor({ hiddenLines }: { hiddenLines: readonly string[] }) {
    this.#hiddenLines = hiddenLines;
  }

  merge({ type }: PlacedEntity, starting: PlacedEntity): PlacedEntity | null {
    const info = getEntityInfo(type);
    return info && this.#hiddenLines.includes(info.line) ? starting : null;
  }
}

/** Replaces items that have come out of a box, but are still locked. */
export class LockCellConfigMergeStrategy implements ConfigMergeStrategy {
  readonly #lockTypes: readonly string[];

  constructor({ lockTypes }: { lockTypes: readonly string[] }) {
    this.#lockTypes = lockTypes;
  }

  merge(saved: PlacedEntity, starting: PlacedEntity): PlacedEntity | null {
    const lockType = savedLockType(saved);
    return lockType && this.#lockTypes.includes(lockType) ? (findContents(starting) ?? starting) : null;
  }
}

/** Returns the first entity that a record would emit, at any depth of the record. */
function findContents(record: object): PlacedEntity | null {
  for (const [field, value] of Object.entries(record)) {
    if (!isRecord(value)) continue;
    const [first] = field === 'entities' ? Object.entries(value) : [];
    if (first) {
      const [type, candidate] = first;
      return { ...(isRecord(candidate) && isRecord(candidate.options) && candidate.options), type };
    }
    const found = findContents(value);
    if (found) return found;
  }
  return null;
}
