import type { EntityRecord } from '#board/entities/Entity';
import { isRecord } from '#core/data/records';
import type { EntityLocation } from '../boardNames';

/** An item of the player, on the board or in the inventory. */
export interface MetaEntityRecord extends EntityRecord {
  location: {
    id: EntityLocation;
    /**
     * The position of its cell or, in the inventory, of the cell from which it came. A damaged record may have none.
     */
    position?: readonly [row: number, col: number];
  };
}

/** All items of the player. */
export interface EntityRecords {
  getEntityIds(location?: EntityLocation): Iterable<string>;
  getEntities(location?: EntityLocation): Iterable<MetaEntityRecord>;
  /** Returns the record itself, not a copy: changes of it are saved. */
  getEntity(id: string): MetaEntityRecord | null;
  /** Adds the record, or replaces the one with the same id. */
  addEntity(record: MetaEntityRecord): void;
  deleteEntity(id: string): void;
  /** Returns false if nothing has been saved yet. */
  isSynced(): boolean;
  /** Stores the records. */
  sync(): void;
}

/** Returns the type of the lock on a saved item, or null. */
export function savedLockType({ components }: { readonly components?: object }): string | null {
  const lock: unknown = isRecord(components) ? components.lock : null;
  return isRecord(lock) && typeof lock.type === 'string' ? lock.type : null;
}
