import type { World } from '#board/entities/World';
import type { CellData, GridData } from '#board/systems/load/GridData';
import type { SyncAdapter } from '#board/systems/sync-state-system/SyncStateSystem';
import { isRecord } from '#core/data/records';
import { getEntityInfo } from '#game/player/getEntityInfo';
import { savedLockType } from './EntityRecords';
import type { GridSyncHandler } from './GridSyncHandler';

type PlacedEntity = NonNullable<CellData['entity']>;

export interface ConfigMergeStrategy {
  /** What stands in the cell now; null when the saved item stays. */
  merge(saved: PlacedEntity, starting: PlacedEntity): PlacedEntity | null;
}

export interface GridSyncConfigMergerOptions {
  gridSyncHandler: GridSyncHandler;
  startingBoard: GridData;
  /** The first that answers decides. */
  mergeStrategies: readonly ConfigMergeStrategy[];
}

/** Lets what the player has not reached yet follow the starting board of the current version. */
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

/** What still hides its contents. */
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

/** What has come out of its box, but cannot be moved yet. */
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

/** The first entity that a record would emit, however deep that is said. */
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
