import type { PatchOperation } from '#core/data/PatchHelper';
import type { PlainRecord } from '#core/data/records';
import { EventEmitter } from '#core/events/EventEmitter';
import { CountableUserItem } from './CountableUserItem';
import { type SavedUserItem, UserItem, type UserItemData } from './UserItem';
import type { UserItemCollection } from './UserItemCollection';

export interface UserItemId {
  readonly spec: string;
  readonly name: string;
}

/** Stores the items. It is called for every change. */
export interface UserItemSyncHandler {
  /** The saved items. */
  fetch(items: UserItemCollection): Promise<readonly UserItemData[] | null>;
  sync(items: UserItemCollection): void;
  onItemAdd(item: UserItem, items: UserItemCollection): void;
  onItemChange(item: UserItem, operations: readonly PatchOperation[], items: UserItemCollection): void;
  onItemDelete(item: UserItemId, items: UserItemCollection): void;
}

export interface UserItemManagerOptions {
  readonly itemCollection: UserItemCollection;
  readonly syncHandler: UserItemSyncHandler;
  /** The items of a new player. */
  readonly defaultItems?: readonly UserItemData[];
}

export interface AddOptions {
  /** Replaces the values instead of adding to them. */
  readonly overwrite?: boolean;
  /** Does not save the change. Only for `overwrite`. */
  readonly silent?: boolean;
}

/** All items of the player. Everything that they get or pay goes through `charge` and `spend`. */
export class UserItemManager extends EventEmitter {
  /** Announced with the item, and again as "change:SPEC:NAME", such as "change:resources:coin". */
  static readonly EVENT_CHANGE = 'change';
  static readonly EVENT_ADD = 'add';
  /** Announced with spec and name. */
  static readonly EVENT_DELETE = 'delete';
  /** Announced with the saved form of the items that were given or paid, and the caller's payload. */
  static readonly EVENT_CHARGE = 'charge';
  static readonly EVENT_SPEND = 'spend';

  readonly #items: UserItemCollection;
  readonly #syncHandler: UserItemSyncHandler;
  readonly #defaultItems: readonly UserItemData[];

  constructor({ itemCollection, syncHandler, defaultItems = [] }: UserItemManagerOptions) {
    super();
    this.#items = itemCollection;
    this.#syncHandler = syncHandler;
    this.#defaultItems = defaultItems;
  }

  async init(): Promise<void> {
    const saved = (await this.#syncHandler.fetch(this.#items)) ?? [];
    for (const data of saved) this.#restore(data);
    for (const data of this.#defaultItems) if (!this.has(data.spec, data.name)) this.add(data);
    this.#syncHandler.sync(this.#items);
  }

  get(spec: string, name: string): UserItem | null {
    return this.#items.get(spec, name);
  }

  has(spec: string, name: string): boolean {
    return this.#items.has(spec, name);
  }

  getSpec(spec: string): UserItem[] {
    return this.#items.getSpec(spec);
  }

  /** Creates an item for `charge` or `spend`. The player does not get it here. */
  create(data: UserItemData): UserItem {
    return this.#items.createItem(data);
  }

  add(data: UserItemData | UserItem, { overwrite = false, silent = false }: AddOptions = {}): UserItem {
    const isNew = !this.has(data.spec, data.name);
    const item = overwrite ? this.#items.set(data) : this.#items.add(data);
    if (isNew) item.on(UserItem.EVENT_CHANGE_MODEL, this.#relayChange, this);
    if (overwrite) {
      if (!silent) this.#syncHandler.sync(this.#items);
    } else if (isNew) {
      if (item.syncable) this.#syncHandler.onItemAdd(item, this.#items);
      else this.#syncHandler.sync(this.#items);
      this.#announce(UserItemManager.EVENT_ADD, item);
    }
    return item;
  }

  /** `null` when the player has no such item. */
  substract(data: UserItemData | UserItem): UserItem | null {
    return this.#items.substract(data);
  }

  delete(spec: string, name: string): void {
    const item = this.get(spec, name);
    if (!item) return;
    item.remove(UserItem.EVENT_CHANGE_MODEL, this.#relayChange, this);
    this.#items.delete(spec, name);
    this.#syncHandler.onItemDelete({ spec, name }, this.#items);
    this.announce(UserItemManager.EVENT_DELETE, { spec, name });
  }

  charge(items: readonly UserItem[], payload: object = {}): void {
    // The player gets copies, since the items of a reward can be given again.
    const charged = items.map((item) => this.#change(item, (copy) => this.add(copy)));
    this.announce(UserItemManager.EVENT_CHARGE, { items: charged, ...payload });
  }

  /** Takes at most what the player has. Check the amount before taking a price. */
  spend(items: readonly UserItem[], payload: object = {}): void {
    const spent = items.map((item) => this.#change(item, (copy) => this.substract(copy)));
    this.announce(UserItemManager.EVENT_SPEND, { items: spent, ...payload });
  }

  serialize(): SavedUserItem[] {
    return this.#items.serialize();
  }

  /** Returns the item with its previous amount, since listeners may change the amount again. */
  #change(item: UserItem, change: (copy: SavedUserItem) => void) {
    const copy = item.serialize();
    const owned = this.get(item.spec, item.name);
    const previous = owned instanceof CountableUserItem ? owned.amount : 0;
    change(copy);
    return { ...copy, previous };
  }

  /** Skips a damaged record, so that the player keeps the other items. */
  #restore(data: UserItemData): void {
    try {
      this.add(data, { overwrite: true, silent: true });
    } catch (error) {
      console.error(error instanceof Error ? error.message : error);
    }
  }

  #relayChange(item: UserItem, _before: PlainRecord, operations: readonly PatchOperation[]): void {
    if (item.syncable) this.#syncHandler.onItemChange(item, operations, this.#items);
    else this.#syncHandler.sync(this.#items);
    this.#announce(UserItemManager.EVENT_CHANGE, item);
  }

  #announce(event: string, item: UserItem): void {
    this.announce(event, item);
    this.announce(`${event}:${item.spec}:${item.name}`, item);
  }
}
