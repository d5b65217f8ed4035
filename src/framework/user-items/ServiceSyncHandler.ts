import type { PatchOperation } from '#core/data/PatchHelper';
import { isRecord } from '#core/data/records';
import { inBackground } from '../inBackground';
import type { SyncService } from '../sync/SyncService';
import type { UserItem, UserItemData } from './UserItem';
import type { UserItemCollection } from './UserItemCollection';
import type { UserItemId, UserItemSyncHandler } from './UserItemManager';

export interface ServiceSyncHandlerOptions {
  /** Saves the whole list. */
  readonly service: SyncService;
  /** Saves single items. */
  readonly itemService: SyncService;
}

/** Tells the backend of each change and keeps the whole list on the device. */
export class ServiceSyncHandler implements UserItemSyncHandler {
  readonly #service: SyncService;
  readonly #itemService: SyncService;

  constructor({ service, itemService }: ServiceSyncHandlerOptions) {
    this.#service = service;
    this.#itemService = itemService;
  }

  async fetch(collection: UserItemCollection): Promise<readonly UserItemData[]> {
    const held = await this.#service.getLocal();
    const items = (await this.#service.syncData()) || [];
    // Going on with an empty list would overwrite what the player has.
    if (!isList(items)) throw new Error('Saved user items are not a list');
    // The backend's copies of items that are not sent to it may be old.
    const isOwn = (item: UserItemData) => isRecord(item) && !collection.isSyncable(item);
    return isList(held) ? [...items.filter((item) => !isOwn(item)), ...held.filter(isOwn)] : items;
  }

  sync(items: UserItemCollection): void {
    inBackground(this.#service.save(items.serialize()));
  }

  onItemAdd(item: UserItem, items: UserItemCollection): void {
    inBackground(this.#service.create(item.serialize()));
    this.sync(items);
  }

  onItemChange(
    { spec, name }: UserItem,
    operations: readonly PatchOperation[],
    items: UserItemCollection,
  ): void {
    inBackground(this.#itemService.patch(operations, { endpoint: [spec, name] }));
    this.sync(items);
  }

  onItemDelete(_item: UserItemId, items: UserItemCollection): void {
    this.sync(items);
  }
}

const isList = (value: unknown): value is UserItemData[] => Array.isArray(value);
