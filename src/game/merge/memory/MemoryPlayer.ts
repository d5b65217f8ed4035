import type { TutorialOptions } from '#board/components/TutorialComponent';
import { deepEqual } from '#core/data/deepEqual';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { RestorableCountableUserItem } from '#framework/user-items/RestorableCountableUserItem';
import { type SavedUserItem, UserItem } from '#framework/user-items/UserItem';
import { UserItemCollection } from '#framework/user-items/UserItemCollection';
import { UserItemFactory } from '#framework/user-items/UserItemFactory';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { time } from '#system/time';
import { EntityLocation } from '../../configs/merge/boardNames';
import { DefaultUserItems, UserItemName, UserItemSpec } from '../../configs/UserItemConfig';
import type { Deliveries, DeliveryRecord } from '../deliveries/EntityTaskRegistry';
import { generateId } from '../generateId';
import type { Inventory } from '../inventory/InventoryMetaModuleAdapter';
import type { StoredEntityPool } from '../inventory/EntityPoolAdapter';
import type { BoardModules } from '../sync/createSyncAdapter';
import type { EntityRecords, MetaEntityRecord } from '../sync/EntityRecords';
import type { StoredOrders, StoredPresets, StoredTutorials } from '../sync/progressSyncHandlers';
import { readContent } from './readContent';

/** Stored values as text, by module: what comes back has really been written out. */
export type Store = Map<string, string>;

/** One value that is stored when it has changed. */
class MemoryModule<Value> {
  protected value: Value;
  readonly #store: Store;
  readonly #key: string;
  #isSynced: boolean;

  constructor(store: Store, key: string, initial: Value) {
    const text = store.get(key);
    this.value = text === undefined ? initial : (JSON.parse(text) as Value);
    this.#store = store;
    this.#key = key;
    this.#isSynced = text !== undefined;
  }

  isSynced(): boolean {
    return this.#isSynced;
  }

  sync(): void {
    this.#store.set(this.#key, JSON.stringify(this.value));
    this.#isSynced = true;
  }

  protected change(value: Value): void {
    if (deepEqual(value, this.value)) return;
    this.value = value;
    this.#isSynced = false;
  }
}

class MemoryOrders extends MemoryModule<unknown> implements StoredOrders {
  getOrderInfo(): unknown {
    return this.value;
  }

  setOrderInfo(info: unknown): void {
    this.change(info);
  }
}

interface Tutorials {
  current: TutorialOptions | null;
  completed: readonly string[];
}

class MemoryTutorials extends MemoryModule<Tutorials> implements StoredTutorials {
  getTutorialState(): TutorialOptions | null {
    return this.value.current;
  }

  setTutorialState(current: TutorialOptions): void {
    this.change({ ...this.value, current });
  }

  addCompleted(key: string): void {
    this.change({ ...this.value, completed: [...new Set([...this.value.completed, key])] });
  }

  hasCompleted(key: string): boolean {
    return this.value.completed.includes(key);
  }
}

class MemoryPresets extends MemoryModule<Record<string, number>> implements StoredPresets {
  getStates(): Readonly<Record<string, number>> {
    return this.value;
  }

  setState({ entityKey, presetIndex }: { entityKey: string; presetIndex: number }): void {
    this.change({ ...this.value, [entityKey]: presetIndex });
  }
}

class MemoryEntities extends MemoryModule<readonly MetaEntityRecord[]> implements EntityRecords {
  readonly #records: Map<string, MetaEntityRecord>;

  constructor(store: Store, key: string) {
    super(store, key, []);
    this.#records = new Map(this.value.map((record) => [record.id, record]));
  }

  getEntities(location?: EntityLocation): MetaEntityRecord[] {
    return [...this.#records.values()].filter(({ location: { id } }) => id === (location ?? id));
  }

  getEntityIds(location?: EntityLocation): string[] {
    return this.getEntities(location).map(({ id }) => id);
  }

  getEntity(id: string): MetaEntityRecord | null {
    return this.#records.get(id) ?? null;
  }

  addEntity(record: MetaEntityRecord): void {
    this.#records.set(record.id, record);
  }

  deleteEntity(id: string): void {
    this.#records.delete(id);
  }

  override sync(): void {
    this.value = this.getEntities();
    super.sync();
  }
}

class MemoryInventory implements Inventory {
  readonly isAvailable = true;
  readonly totalSlotCount = 4;
  readonly #entities: MemoryEntities;

  constructor(entities: MemoryEntities) {
    this.#entities = entities;
  }

  getInventoryEntities(): MetaEntityRecord[] {
    return this.#entities.getEntities(EntityLocation.Inventory);
  }

  addEntity(id: string): boolean {
    return (
      this.getInventoryEntities().length < this.totalSlotCount && !!this.#move(id, EntityLocation.Inventory)
    );
  }

  takeEntity(id: string): MetaEntityRecord | null {
    return this.#move(id, EntityLocation.Grid);
  }

  #move(id: string, location: EntityLocation): MetaEntityRecord | null {
    const record = this.#entities.getEntity(id);
    if (!record) return null;
    record.location.id = location;
    this.#entities.sync();
    return record;
  }
}

interface PoolEntry {
  id: string;
  type: string;
  priority: number;
}

class MemoryEntityPool extends MemoryModule<PoolEntry[]> implements StoredEntityPool {
  get size(): number {
    return this.value.length;
  }

  addEntity(type: string, priority = 0): void {
    this.value.push({ id: generateId(), type, priority });
    this.sync();
  }

  /** What comes out next stands last: the highest priority, and of equal ones the latest. */
  getEntities(): PoolEntry[] {
    return this.value.toSorted((a, b) => a.priority - b.priority);
  }

  popEntity(): PoolEntry | null {
    const next = this.getEntities().at(-1) ?? null;
    this.value = this.value.filter((entry) => entry !== next);
    this.sync();
    return next;
  }
}

class MemoryDeliveries extends MemoryModule<{ type: string; taskId: number }> implements Deliveries {
  readonly #records = readContent<readonly DeliveryRecord[]>('tasks/delivery/tasks') ?? [];

  getTask(type: string, id: string): DeliveryRecord | null {
    return this.#records.find((record) => record.type === type && record.id === id) ?? null;
  }

  serialize(): { type: string; taskId: number } {
    return this.value;
  }

  setData(latest: { type: string; taskId: number }): void {
    this.value = latest;
    this.sync();
  }
}

/** The real manager; items for the board wait in the pool. */
function createItems(store: Store, pool: MemoryEntityPool): UserItemManager {
  const factory = new UserItemFactory({
    patterns: [
      { constructor: RestorableCountableUserItem, patterns: [ENERGY.join(':')] },
      { constructor: CountableUserItem, patterns: [UserItemSpec.Resources] },
      { constructor: UserItem, patterns: [UserItemSpec.Entities, UserItemSpec.Meta] },
    ],
  });
  const itemCollection = new UserItemCollection({ factory });
  const sync = () => store.set('items', JSON.stringify(itemCollection.serialize()));
  const saved = JSON.parse(store.get('items') ?? 'null') as SavedUserItem[] | null;
  const items = new UserItemManager({
    itemCollection,
    syncHandler: {
      fetch: () => Promise.resolve(saved),
      sync,
      onItemAdd: sync,
      onItemChange: sync,
      onItemDelete: sync,
    },
  });
  for (const item of saved ?? DefaultUserItems) items.add(item);
  items.on(UserItemManager.EVENT_ADD, ({ spec, name }: UserItem) => {
    if (spec !== UserItemSpec.Entities) return;
    pool.addEntity(name);
    items.delete(spec, name);
  });
  return items;
}

const ENERGY = [UserItemSpec.Resources, UserItemName.Energy] as const;
const FULL_ENERGY = 100;
/** For one unit. */
const ENERGY_PERIOD = 120_000;

/** All that a board needs to know of its player, without a device and without the rest of the game. */
export class MemoryPlayer implements BoardModules {
  readonly entities: MemoryEntities;
  readonly inventory: MemoryInventory;
  readonly orders: MemoryOrders;
  readonly tutorials: MemoryTutorials;
  readonly entityProbabilityPreset: MemoryPresets;
  readonly entityPool: MemoryEntityPool;
  readonly deliveryTasks: MemoryDeliveries;
  readonly items: UserItemManager;
  /** The task of the story that the player is at. */
  storyTask: { readonly id: number } | null = null;

  /** The player of the same store has the same things. */
  constructor(store: Store = new Map()) {
    this.entities = new MemoryEntities(store, 'entities');
    this.inventory = new MemoryInventory(this.entities);
    this.orders = new MemoryOrders(store, 'orders', null);
    this.tutorials = new MemoryTutorials(store, 'tutorials', { current: null, completed: [] });
    this.entityProbabilityPreset = new MemoryPresets(store, 'entityProbabilityPreset', {});
    this.entityPool = new MemoryEntityPool(store, 'entityPool', []);
    this.deliveryTasks = new MemoryDeliveries(store, 'deliveryTasks', { type: 'common', taskId: 0 });
    this.items = createItems(store, this.entityPool);
    this.items.on(UserItemManager.EVENT_SPEND, this.#startRestoring, this);
  }

  /** Gives the energy of the time that has passed. */
  restoreEnergy(): void {
    const energy = this.energy;
    const since = energy.restoredAt.getTime();
    const periods = Math.floor((time.now() - since) / ENERGY_PERIOD);
    if (energy.amount >= FULL_ENERGY || periods < 1) return;
    energy.restoredAt = new Date(since + periods * ENERGY_PERIOD);
    energy.amount = Math.min(energy.amount + periods, FULL_ENERGY);
  }

  /** The time counts from the moment at which there is room for more. */
  #startRestoring({ items }: { items: readonly SavedUserItem[] }): void {
    const energy = this.energy;
    const spent = items.find(({ name }) => name === energy.name)?.amount ?? 0;
    if (energy.amount < FULL_ENERGY && energy.amount + spent >= FULL_ENERGY)
      energy.restoredAt = new Date(time.now());
  }

  get energy(): RestorableCountableUserItem {
    return this.items.get(...ENERGY) as RestorableCountableUserItem;
  }
}
