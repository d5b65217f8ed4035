import type { Entity } from '#board/entities/Entity';
import type { InventoryAdapter } from '#board/systems/inventory-system/InventorySystem';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { EntityRecords, MetaEntityRecord } from '../sync/EntityRecords';

/** The part of the player's inventory that the adapter needs. */
export interface Inventory {
  /** Returns false when no slot is free or the item is unknown. */
  addEntity(entityId: string): boolean;
  takeEntity(entityId: string): MetaEntityRecord | null;
}

export interface InventoryMetaModuleAdapterOptions {
  getInventory: () => Inventory;
  /** All items of the player, among them those in the inventory. */
  entities: Pick<EntityRecords, 'getEntity'>;
  /** The application's emitter. */
  eventEmitter: EventEmitter;
}

export class InventoryMetaModuleAdapter implements InventoryAdapter {
  /** Announced when there is no free slot for an item, so that the game can offer another slot. */
  static readonly EVENT_NO_ADD = Symbol('InventoryMetaModuleAdapter.EVENT_NO_ADD');

  readonly #options: InventoryMetaModuleAdapterOptions;

  constructor(options: InventoryMetaModuleAdapterOptions) {
    this.#options = options;
  }

  addItem(entity: Entity): boolean {
    const { getInventory, entities, eventEmitter } = this.#options;
    const record = entities.getEntity(entity.id);
    // Update the record. The charge and the timer of the item may have changed since the board was saved.
    if (record) record.components = entity.serialize().components;
    const isAdded = getInventory().addEntity(entity.id);
    if (!isAdded) eventEmitter.announce(InventoryMetaModuleAdapter.EVENT_NO_ADD);
    return isAdded;
  }

  getItem(entityId: string, isKnown: (type: string) => boolean) {
    const { getInventory, entities } = this.#options;
    const type = entities.getEntity(entityId)?.type;
    const record = type !== undefined && isKnown(type) ? getInventory().takeEntity(entityId) : null;
    return record && { type: record.type, options: { id: record.id, components: record.components } };
  }
}
