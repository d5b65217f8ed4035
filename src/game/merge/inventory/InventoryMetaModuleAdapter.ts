import type { Entity } from '#board/entities/Entity';
import type { InventoryAdapter } from '#board/systems/inventory-system/InventorySystem';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { MetaEntityRecord } from '../sync/EntityRecords';

/** What the adapter needs of the player's inventory. */
export interface Inventory {
  /** False when no slot is free, or the item is not known. */
  addEntity(entityId: string): boolean;
  takeEntity(entityId: string): MetaEntityRecord | null;
}

export interface InventoryMetaModuleAdapterOptions {
  getInventory: () => Inventory;
  /** Of the whole application. */
  eventEmitter: EventEmitter;
}

export class InventoryMetaModuleAdapter implements InventoryAdapter {
  /** An item found no slot: the time to offer one more. */
  static readonly EVENT_NO_ADD = Symbol('InventoryMetaModuleAdapter.EVENT_NO_ADD');

  readonly #getInventory: () => Inventory;
  readonly #eventEmitter: EventEmitter;

  constructor({ getInventory, eventEmitter }: InventoryMetaModuleAdapterOptions) {
    this.#getInventory = getInventory;
    this.#eventEmitter = eventEmitter;
  }

  addItem({ id }: Entity): boolean {
    const isAdded = this.#getInventory().addEntity(id);
    if (!isAdded) this.#eventEmitter.announce(InventoryMetaModuleAdapter.EVENT_NO_ADD);
    return isAdded;
  }

  getItem(entityId: string) {
    const record = this.#getInventory().takeEntity(entityId);
    return record && { type: record.type, options: { id: record.id, components: record.components } };
  }
}
