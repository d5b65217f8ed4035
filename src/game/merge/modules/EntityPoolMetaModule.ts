import { isRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { MetaModule } from '#framework/meta-game/MetaModule';
import type { UserItem } from '#framework/user-items/UserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemSpec } from '#game/player/UserItemConfig';
import type { StoredEntityPool } from '../inventory/EntityPoolAdapter';
import { generateId } from '../items/generateId';
import { isKnownType } from '../items/isKnownType';
import type { ItemCatalogue } from '../items/itemFamilies';
import type { StorageInfo } from '../tutorial/PlayerStepConditions';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    entityPool: EntityPoolMetaModule;
  }
}

export interface PoolEntry {
  readonly id: string;
  readonly type: string;
  /** The entry with the highest priority is taken out first. The default is 0. */
  readonly priority?: number;
}

export interface EntityPoolMetaModuleOptions {
  readonly userItemManager: UserItemManager;
  /** Returns the items of the game, or those that testers have uploaded. */
  readonly getCatalogue: () => ItemCatalogue;
}

/** The storage: items that the player has been given, and has not put on the board yet. */
export class EntityPoolMetaModule extends MetaModule implements StoredEntityPool, StorageInfo {
  declare readonly events: EventEmitter<EventsOf<typeof EntityPoolMetaModule>>;
  /** Announced with the pool's new entry. */
  static readonly EVENT_ADD_ENTITY = 'addEntity';

  readonly #items: UserItemManager;
  readonly #getCatalogue: () => ItemCatalogue;
  #entries: readonly PoolEntry[] = [];

  constructor({ userItemManager, getCatalogue }: EntityPoolMetaModuleOptions) {
    super();
    this.#items = userItemManager;
    this.#getCatalogue = getCatalogue;
  }

  override canRead(saved: unknown): boolean {
    return Array.isArray(saved);
  }

  override async init(saved?: unknown): Promise<void> {
    if (Array.isArray(saved)) this.#entries = saved.filter(isPoolEntry);
    this.#items.on(UserItemManager.EVENT_ADD, this.#take, this);
    // Take over items that the player got before the module listened. A second item of the same type would not be
    // announced.
    for (const item of this.#items.getSpec(UserItemSpec.Entities)) this.#take(item);
  }

  override async release(): Promise<void> {
    this.#items.remove(null, null, this);
  }

  /** Returns the entries in the order in which they were added. */
  override serialize(): readonly PoolEntry[] {
    return this.#entries;
  }

  get size(): number {
    return this.getEntities().length;
  }

  /**
   * Returns the entries, the next one to be taken out last: it has the highest priority and, among equal ones, is the
   * latest. Unknown items, for example of a newer version of the game, stay in the storage but are left out here.
   */
  getEntities(): PoolEntry[] {
    const catalogue = this.#getCatalogue();
    return this.#entries
      .filter(({ type }) => isKnownType(catalogue, type))
      .sort((a, b) => (a.priority ?? 0) - (b.priority ?? 0));
  }

  addEntity(type: string, priority = 0): void {
    const entry = { id: generateId(), type, ...(priority !== 0 && { priority }) };
    this.#change([...this.#entries, entry]);
    this.events.announce(EntityPoolMetaModule.EVENT_ADD_ENTITY, entry);
  }

  popEntity(): PoolEntry | null {
    const next = this.getEntities().at(-1) ?? null;
    if (next) this.#change(this.#entries.filter((entry) => entry !== next));
    return next;
  }

  override async reset(): Promise<void> {
    this.#change([]);
    await super.reset();
  }

  #change(entries: readonly PoolEntry[]): void {
    this.#entries = entries;
    this.emitChange();
  }

  #take({ spec, name }: UserItem): void {
    if (spec !== UserItemSpec.Entities) return;
    this.addEntity(name);
    this.#items.delete(spec, name);
  }
}

const isPoolEntry = (value: unknown): value is PoolEntry =>
  isRecord(value) && typeof value.id === 'string' && typeof value.type === 'string';
