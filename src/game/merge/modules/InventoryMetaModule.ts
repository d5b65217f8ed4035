import { isRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import type { ICondition } from '#framework/conditions/ICondition';
import { MetaModule } from '#framework/meta-game/MetaModule';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItem } from '#framework/user-items/UserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { EntityLocation } from '../boardNames';
import type { Inventory } from '../inventory/InventoryMetaModuleAdapter';
import type { EntityRecords, MetaEntityRecord } from '../sync/EntityRecords';
import type { InventoryInfo } from '../tutorial/PlayerStepConditions';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    inventory: InventoryMetaModule;
  }
}

export interface InventoryMetaModuleOptions {
  readonly userItemManager: UserItemManager;
  /** All items of the player, among them those in the inventory. */
  readonly entities: EntityRecords;
  readonly startSlotCount: number;
  /** Whether the player can use the inventory yet. */
  readonly availability: ICondition;
}

/** Slots in which the player keeps items off the board. */
export class InventoryMetaModule extends MetaModule implements Inventory, InventoryInfo {
  declare readonly events: EventEmitter<EventsOf<typeof InventoryMetaModule>>;
  static readonly EVENT_ADD_ENTITY = 'InventoryMetaModule.EVENT_ADD_ENTITY';
  static readonly EVENT_TAKE_ENTITY = 'InventoryMetaModule.EVENT_TAKE_ENTITY';
  static readonly EVENT_ADD_SLOT = 'InventoryMetaModule.EVENT_ADD_SLOT';

  readonly #options: InventoryMetaModuleOptions;
  #slotCount: number;
  #extraSlotCount = 0;

  constructor(options: InventoryMetaModuleOptions) {
    super();
    this.#options = options;
    this.#slotCount = options.startSlotCount;
  }

  override async init(saved?: unknown): Promise<void> {
    const { slotCount, extraSlotCount } = isRecord(saved) ? saved : {};
    if (typeof slotCount === 'number') this.#slotCount = slotCount;
    if (typeof extraSlotCount === 'number') this.#extraSlotCount = extraSlotCount;
    const { userItemManager } = this.#options;
    userItemManager.on(UserItemManager.EVENT_ADD, this.#takeSlots, this);
    // Take over slots that the player got before the module listened. A second slot would not be announced.
    for (const item of userItemManager.getSpec(UserItemSpec.Inventory)) this.#takeSlots(item);
  }

  override async release(): Promise<void> {
    this.#options.userItemManager.remove(null, null, this);
  }

  override serialize(): { slotCount: number; extraSlotCount: number } {
    return { slotCount: this.#slotCount, extraSlotCount: this.#extraSlotCount };
  }

  /** The number of slots from the start and of bought ones. The next price depends on it. */
  get slotCount(): number {
    return this.#slotCount;
  }

  /** The number of slots that the player got as a reward. */
  get extraSlotCount(): number {
    return this.#extraSlotCount;
  }

  get totalSlotCount(): number {
    return this.#slotCount + this.#extraSlotCount;
  }

  get isAvailable(): boolean {
    return this.#options.availability.check();
  }

  hasFreeSlot(): boolean {
    return this.#stored.length < this.totalSlotCount;
  }

  /** Returns the items by slot, with null for an empty one. */
  getInventoryEntities(): (MetaEntityRecord | null)[] {
    const stored = this.#stored;
    const freeCount = Math.max(0, this.totalSlotCount - stored.length);
    return [...stored, ...Array.from({ length: freeCount }, () => null)];
  }

  addEntity(id: string): boolean {
    if (!this.hasFreeSlot()) return false;
    return this.#move(id, EntityLocation.Inventory, InventoryMetaModule.EVENT_ADD_ENTITY) !== null;
  }

  takeEntity(id: string): MetaEntityRecord | null {
    return this.#move(id, EntityLocation.Grid, InventoryMetaModule.EVENT_TAKE_ENTITY);
  }

  get #stored(): MetaEntityRecord[] {
    return [...this.#options.entities.getEntities(EntityLocation.Inventory)];
  }

  #move(
    id: string,
    location: EntityLocation,
    event: EventsOf<typeof InventoryMetaModule>,
  ): MetaEntityRecord | null {
    const { entities } = this.#options;
    const record = entities.getEntity(id);
    if (!record) return null;
    record.location.id = location;
    this.events.announce(event);
    entities.sync();
    return record;
  }

  #takeSlots(item: UserItem): void {
    const { spec, name } = item;
    if (spec !== UserItemSpec.Inventory) return;
    if (!(item instanceof CountableUserItem))
      throw new Error('The item is not an instance of CountableUserItem');
    if (name === UserItemName.InventorySlot) this.#slotCount += item.amount;
    else if (name === UserItemName.FreeInventorySlot) this.#extraSlotCount += item.amount;
    else return;
    this.events.announce(InventoryMetaModule.EVENT_ADD_SLOT);
    this.emitChange();
    this.#options.userItemManager.delete(spec, name);
  }
}
