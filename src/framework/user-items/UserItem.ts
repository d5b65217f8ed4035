import { Model } from '#core/data/Model';
import type { PatchOperation } from '#core/data/PatchHelper';
import type { PlainRecord } from '#core/data/records';
import { EventEmitter } from '#core/events/EventEmitter';
import { toPastDate } from '#core/time/toDate';
import type { UserItemAvailability } from './UserItemAvailability';

/** An item as it is stored and sent. */
export interface SavedUserItem {
  readonly spec: string;
  readonly name: string;
  readonly updatedAt: string;
  readonly amount?: number;
  readonly restoredAt?: string;
}

export interface UserItemOptions {
  /** Limits of the amount. */
  readonly min?: number;
  readonly max?: number;
  /** Whether later amounts may be outside of the limits. The first one never is. */
  readonly overflow?: boolean;
  /** Whether the backend is told of changes. */
  readonly syncable?: boolean;
}

/** The data from which an item is created: its saved form, or a part of it. */
export interface UserItemData extends Partial<SavedUserItem>, UserItemOptions {
  readonly spec: string;
  readonly name: string;
  readonly availability?: UserItemAvailability | null;
}

/** Something that the player has, identified by spec and name. */
export class UserItem extends EventEmitter {
  /** Announced with the item, the previous values and the patch operations. */
  static readonly EVENT_CHANGE_MODEL = 'change';

  readonly type: string = 'item';
  spec: string;
  name: string;
  readonly availability: UserItemAvailability | null;
  readonly syncable: boolean;
  protected readonly model: Model;

  constructor(data: UserItemData, fields: PlainRecord = {}) {
    super();
    this.spec = data.spec;
    this.name = data.name;
    this.availability = data.availability ?? null;
    this.syncable = data.syncable ?? true;
    this.model = new Model({ ...fields, updatedAt: toPastDate(data.updatedAt) });
    this.model.on(Model.EVENT_CHANGE, this.#announce, this);
  }

  get updatedAt(): Date {
    return this.model.updatedAt;
  }

  isAvailable(): boolean {
    return this.availability?.isAvailable() ?? true;
  }

  /** Adds another item to this one. Returns the item with the sum. */
  merge(item: UserItem): UserItem {
    return item;
  }

  /** `null` when there is nothing to take away from. */
  substract(_item: UserItem): UserItem | null {
    return null;
  }

  /** Takes over all values of the other item. */
  replace(item: UserItem): UserItem {
    return item;
  }

  serialize(): SavedUserItem {
    return { spec: this.spec, name: this.name, updatedAt: this.updatedAt.toISOString() };
  }

  #announce(): void {
    const operations: PatchOperation[] = this.model.getPatchOperations();
    this.announce(UserItem.EVENT_CHANGE_MODEL, this, this.model.getPrevProperties(), operations);
  }
}
