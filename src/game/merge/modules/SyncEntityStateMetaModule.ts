import { MetaModule } from '#framework/meta-game/MetaModule';
import { type MetaEntityRecord, savedLockType } from '../sync/EntityRecords';
import { EntityMetaModule } from './EntityMetaModule';
import { EntityState, type EntityStateMetaModule } from './EntityStateMetaModule';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    syncEntityState: SyncEntityStateMetaModule;
  }
}

export interface SyncEntityStateMetaModuleOptions {
  readonly entities: EntityMetaModule;
  readonly entityState: EntityStateMetaModule;
  /** An item with one of these locks does not count as known yet. */
  readonly lockTypes: readonly string[];
}

/** Marks the types of the player's items as known. */
export class SyncEntityStateMetaModule extends MetaModule {
  constructor(private readonly options: SyncEntityStateMetaModuleOptions) {
    super();
  }

  override async init(): Promise<void> {
    const { entities, entityState } = this.options;
    entities.events.on(EntityMetaModule.EVENT_ADD_ENTITY, this.#open, this);
    entities.events.on(EntityMetaModule.EVENT_CHANGE, () => entityState.sync(), this);
  }

  override async release(): Promise<void> {
    this.options.entities.events.remove(null, null, this);
  }

  #open(record: MetaEntityRecord): void {
    const { entityState, lockTypes } = this.options;
    // Return early if possible, because every save of the board calls this for all items.
    if (entityState.hasState(record.type, EntityState.Opened)) return;
    const lock = savedLockType(record);
    if (lock === null || !lockTypes.includes(lock)) entityState.addState(record.type, EntityState.Opened);
  }
}
