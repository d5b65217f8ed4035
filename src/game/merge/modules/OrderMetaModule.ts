import type { ITaskCollection } from '#board/tasks/TaskCollection';
import { deepEqual } from '#core/data/deepEqual';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import type { Orders } from '../orders/createOrders';
import type { StoredOrders } from '../sync/progressSyncHandlers';
import { SyncMetaModule } from './SyncMetaModule';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    orders: OrderMetaModule;
  }
}

/** The orders of the player's board. */
export class OrderMetaModule extends SyncMetaModule implements StoredOrders {
  declare readonly events: EventEmitter<EventsOf<typeof OrderMetaModule>>;
  /** Announced at every save of the board, with the saved form of the orders. */
  static readonly EVENT_ADD_TASK_INFO = 'addTaskInfo';

  #info: unknown = null;

  constructor(private readonly orders: Orders) {
    super();
  }

  override async init(saved?: unknown): Promise<void> {
    if (saved === undefined) this.needSync();
    else this.#info = saved;
    const { registryManager, collection } = this.orders;
    await registryManager.init(saved);
    collection.parse(saved);
  }

  override serialize(): unknown {
    return this.#info;
  }

  getCollection(): ITaskCollection {
    return this.orders.collection;
  }

  getOrderInfo(): unknown {
    return this.#info;
  }

  setOrderInfo(info: unknown): void {
    if (!deepEqual(info, this.#info)) {
      this.#info = info;
      this.needSync();
    }
    this.events.announce(OrderMetaModule.EVENT_ADD_TASK_INFO, info);
  }
}
