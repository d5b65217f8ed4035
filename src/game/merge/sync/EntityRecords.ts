import type { EntityRecord } from '#board/entities/Entity';
import { isRecord } from '#core/data/records';
import type { EntityLocation } from '../boardNames';

/** An item of the player, on the board or off it. */
export interface MetaEntityRecord extends EntityRecord {
  location: {
    id: EntityLocation;
    /** Of its cell; in the inventory, of the cell that it came from. A damaged record may have none. */
    position?: readonly [row: number, col: number];
  };
}

/** All items of the player. */
export interface EntityRecords {
  getEntityIds(location?: EntityLocation): Iterable<string>;
  getEntities(location?: EntityLocation): Iterable<MetaEntityRecord>;
  /** The record itself: what changes in it is stored. */
  getEntity(id: string): MetaEntityRecord | null;
  /** Takes the place of a record with the same id. */
  addEntity(record: MetaEntityRecord): void;
  deleteEntity(id: string): void;
  /** False as long as there is nothing stored. */
  isSynced(): boolean;
  /** Stores the records. */
  sync(): void;
}

/** The type of the lock on a saved item. */
export function savedLockType({ components }: { readonly components?: object }): string | null {
  const lock: unknown = isRecord(components) ? components.lock : null;
  return isRecord(lock) && typeof lock.type === 'string' ? lock.type : null;
}
