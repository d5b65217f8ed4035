import { DelayCallProxyHandler } from '#framework/storage/DelayCallProxyHandler';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { RestorableCountableUserItem } from '#framework/user-items/RestorableCountableUserItem';
import { type SavedUserItem, UserItem } from '#framework/user-items/UserItem';
import { UserItemCollection } from '#framework/user-items/UserItemCollection';
import { UserItemFactory } from '#framework/user-items/UserItemFactory';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { time } from '#system/time';
import { DefaultUserItems, UserItemName, UserItemSpec } from '../../configs/UserItemConfig';
import type { BoardModules } from '../sync/createSyncAdapter';
import {
  MemoryDeliveries,
  MemoryEntities,
  MemoryEntityPool,
  MemoryInventory,
  MemoryOrders,
  MemoryPresets,
  MemoryTutorials,
  type Store,
} from './MemoryModules';

const ENERGY = [UserItemSpec.Resources, UserItemName.Energy] as const;
const FULL_ENERGY = 100;
/** For one unit. */
const ENERGY_PERIOD = 120_000;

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
  const write = () => store.set('items', JSON.stringify(itemCollection.serialize()));
  const storage = new Proxy({ write }, new DelayCallProxyHandler({ proxyMethod: 'write', result: true }));
  const sync = () => void storage.write();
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

export interface StoryTask {
  readonly id: number;
}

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
  readonly #store: Store;
  #storyTask: StoryTask | null;

  /** The player of the same store has the same things. */
  constructor(store: Store = new Map()) {
    this.#store = store;
    this.#storyTask = JSON.parse(store.get('storyTask') ?? 'null') as StoryTask | null;
    this.entities = new MemoryEntities(store, 'entities');
    this.inventory = new MemoryInventory(this.entities);
    this.orders = new MemoryOrders(store, 'orders', null);
    this.tutorials = new MemoryTutorials(store, 'tutorials', { current: null, completed: [] });
    this.entityProbabilityPreset = new MemoryPresets(store, 'entityProbabilityPreset', {});
    this.entityPool = new MemoryEntityPool(store, 'entityPool', []);
    this.deliveryTasks = new MemoryDeliveries(store, 'deliveryTasks', { type: 'common', taskId: 0 });
    this.items = createItems(store, this.entityPool);
    this.items.on(UserItemManager.EVENT_SPEND, this.#startRestoring, this);
    this.restoreEnergy();
  }

  /** The task of the story that the player is at. */
  get storyTask(): StoryTask | null {
    return this.#storyTask;
  }

  set storyTask(task: StoryTask | null) {
    this.#storyTask = task;
    this.#store.set('storyTask', JSON.stringify(task));
  }

  get energy(): RestorableCountableUserItem {
    const energy = this.items.get(...ENERGY);
    if (energy instanceof RestorableCountableUserItem) return energy;
    throw new Error('The player has no energy item');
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
}
