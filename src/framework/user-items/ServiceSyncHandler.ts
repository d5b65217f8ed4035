import type { PatchOperation } from '#core/data/PatchHelper';
import { inBackground } from '../inBackground';
import type { SyncService } from '../sync/SyncService';
import type { UserItem, UserItemData } from './UserItem';
import type { UserItemCollection } from './UserItemCollection';
import type { UserItemId, UserItemSyncHandler } from './UserItemManager';

export interface ServiceSyncHandlerOptions {
  /** Of the whole list. */
  readonly service: SyncService;
  /** Of a single item. */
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

  async fetch(): Promise<readonly UserItemData[]> {
    const items = (await this.#service.syncData()) || [];
    // Going on with an empty list would overwrite what the player has.
    if (!Array.isArray(items)) throw new Error('Saved user items are not a list');
    return items as UserItemData[];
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
