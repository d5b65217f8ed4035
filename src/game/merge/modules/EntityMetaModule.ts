import { isRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { MetaModule } from '#framework/meta-game/MetaModule';
import type { EntityLocation } from '../boardNames';
import type { EntityRecords, MetaEntityRecord } from '../sync/EntityRecords';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    entities: EntityMetaModule;
  }
}

/** All items of the player, except those in the storage. After changes, call `sync` once. */
export class EntityMetaModule extends MetaModule implements EntityRecords {
  declare readonly events: EventEmitter<EventsOf<typeof EntityMetaModule>>;
  /** Announced with the item's record. */
  static readonly EVENT_ADD_ENTITY = 'addEntity';

  readonly #records = new Map<string, MetaEntityRecord>();
  #isSynced = false;

  /** An empty list is valid, because testers can empty the board. */
  override canRead(saved: unknown): boolean {
    return Array.isArray(saved) && (saved.length === 0 || saved.some(isMetaEntityRecord));
  }

  override async init(saved?: unknown): Promise<void> {
    if (!Array.isArray(saved)) return;
    for (const record of saved) if (isMetaEntityRecord(record)) this.#records.set(record.id, record);
    this.#isSynced = true;
  }

  override serialize(): MetaEntityRecord[] {
    return [...this.#records.values()];
  }

  *getEntities(location?: EntityLocation): Generator<MetaEntityRecord> {
    for (const record of this.#records.values())
      if (location === undefined || placeOf(record) === location) yield record;
  }

  *getEntityIds(location?: EntityLocation): Generator<string> {
    for (const [id, record] of this.#records)
      if (location === undefined || placeOf(record) === location) yield id;
  }

  getEntity(id: string): MetaEntityRecord | null {
    return this.#records.get(id) ?? null;
  }

  /** Also finds items in the inventory. */
  hasEntityByType(types: string | readonly string[]): boolean {
    const wanted = new Set([types].flat());
    for (const { type } of this.getEntities()) if (wanted.has(type)) return true;
    return false;
  }

  addEntity(record: MetaEntityRecord): void {
    if (!record.id) {
      console.warn(`Not found Entity Id for type: ${record.type}`);
      return;
    }
    this.#records.set(record.id, record);
    this.events.announce(EntityMetaModule.EVENT_ADD_ENTITY, record);
  }

  deleteEntity(id: string): void {
    this.#records.delete(id);
  }

  isSynced(): boolean {
    return this.#isSynced;
  }

  sync(): void {
    this.#isSynced = true;
    this.emitChange();
  }
}

const isMetaEntityRecord = (value: unknown): value is MetaEntityRecord =>
  isRecord(value) && typeof value.id === 'string';

/** Returns undefined for a damaged record without a location, which is kept as well. */
const placeOf = ({ location }: Partial<MetaEntityRecord>) => location?.id;
