import type { TutorialOptions } from '#board/components/TutorialComponent';
import { deepEqual } from '#core/data/deepEqual';
import type { PlainRecord } from '#core/data/records';
import { EntityLocation } from '../boardNames';
import type { Deliveries, DeliveryRecord } from '../deliveries/EntityTaskRegistry';
import { generateId } from '../items/generateId';
import type { StoredEntityPool } from '../inventory/EntityPoolAdapter';
import type { Inventory } from '../inventory/InventoryMetaModuleAdapter';
import type { EntityRecords, MetaEntityRecord } from '../sync/EntityRecords';
import type { StoredOrders, StoredPresets, StoredTutorials } from '../sync/progressSyncHandlers';
import { readContent } from './readContent';

// The player's progress by module, as far as a board uses it, for play without the rest of the game.

/** Keeps a player's modules between two visits. */
export interface Progress {
  readonly saved: PlainRecord;
  save(record: object): void;
}

/** One value that is stored when it has changed. */
class MemoryModule<Value> {
  protected value: Value;
  readonly #progress: Progress;
  readonly #key: string;
  #isSynced: boolean;

  constructor(progress: Progress, key: string, initial: Value) {
    const saved = progress.saved[key] ?? null;
    this.value = saved === null ? initial : (saved as Value);
    this.#progress = progress;
    this.#key = key;
    this.#isSynced = saved !== null;
  }

  isSynced(): boolean {
    return this.#isSynced;
  }

  sync(): void {
    if (!this.#isSynced) this.write();
  }

  protected write(): void {
    this.#progress.save({ [this.#key]: this.value });
    this.#isSynced = true;
  }

  protected change(value: Value): void {
    if (deepEqual(value, this.value)) return;
    this.value = value;
    this.#isSynced = false;
  }
}

export class MemoryOrders extends MemoryModule<unknown> implements StoredOrders {
  getOrderInfo(): unknown {
    return this.value;
  }

  setOrderInfo(info: unknown): void {
    this.change(info);
  }
}

export interface StoryTask {
  readonly id: number;
}

export class MemoryStory extends MemoryModule<StoryTask | null> {
  get task(): StoryTask | null {
    return this.value;
  }

  set task(task: StoryTask | null) {
    this.change(task);
    this.sync();
  }
}

interface Tutorials {
  current: TutorialOptions | null;
  completed: readonly string[];
}

export class MemoryTutorials extends MemoryModule<Tutorials> implements StoredTutorials {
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

export class MemoryPresets extends MemoryModule<Record<string, number>> implements StoredPresets {
  getStates(): Readonly<Record<string, number>> {
    return this.value;
  }

  setState({ entityKey, presetIndex }: { entityKey: string; presetIndex: number }): void {
    this.change({ ...this.value, [entityKey]: presetIndex });
  }
}

export class MemoryEntities extends MemoryModule<readonly MetaEntityRecord[]> implements EntityRecords {
  readonly #records: Map<string, MetaEntityRecord>;

  constructor(progress: Progress, key: string) {
    super(progress, key, []);
    this.#records = new Map(this.value.map((record) => [record.id, record]));
  }

  getEntities(location?: EntityLocation): MetaEntityRecord[] {
    const isThere = ({ location: place }: Partial<MetaEntityRecord>) => place?.id === location;
    const records = [...this.#records.values()];
    return location === undefined ? records : records.filter(isThere);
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
    this.write();
  }
}

export class MemoryInventory implements Inventory {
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

export class MemoryEntityPool extends MemoryModule<PoolEntry[]> implements StoredEntityPool {
  get size(): number {
    return this.value.length;
  }

  addEntity(type: string, priority = 0): void {
    this.change([...this.value, { id: generateId(), type, priority }]);
    this.sync();
  }

  /** What comes out next stands last: the highest priority, and of equal ones the latest. */
  getEntities(): PoolEntry[] {
    return this.value.toSorted((a, b) => a.priority - b.priority);
  }

  popEntity(): PoolEntry | null {
    const next = this.getEntities().at(-1) ?? null;
    this.change(this.value.filter((entry) => entry !== next));
    this.sync();
    return next;
  }
}

export class MemoryDeliveries extends MemoryModule<{ type: string; taskId: number }> implements Deliveries {
  readonly #records = readContent<readonly DeliveryRecord[]>('tasks/delivery/tasks') ?? [];

  getTask(type: string, id: string): DeliveryRecord | null {
    return this.#records.find((record) => record.type === type && record.id === id) ?? null;
  }

  serialize(): { type: string; taskId: number } {
    return this.value;
  }

  setData(latest: { type: string; taskId: number }): void {
    this.change(latest);
    this.sync();
  }
}
