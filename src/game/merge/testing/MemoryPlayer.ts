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
  MemoryStory,
  MemoryTutorials,
  type Progress,
  type StoryTask,
} from './MemoryModules';

const ENERGY = [UserItemSpec.Resources, UserItemName.Energy] as const;
const FULL_ENERGY = 100;
/** For one unit. */
const ENERGY_PERIOD = 120_000;

/** As far as they concern a board. */
export const boardItems = {
  patterns: [
    { constructor: RestorableCountableUserItem, patterns: [ENERGY.join(':')] },
    { constructor: CountableUserItem, patterns: [UserItemSpec.Resources] },
    { constructor: UserItem, options: { syncable: false }, patterns: [UserItemSpec.Entities] },
    { constructor: CountableUserItem, patterns: [UserItemSpec.Meta] },
  ],
  defaultItems: DefaultUserItems,
};

/** What a new player has, which nobody keeps. */
function newItems(): UserItemManager {
  const items = new UserItemManager({
    itemCollection: new UserItemCollection({ factory: new UserItemFactory(boardItems) }),
    syncHandler: {
      fetch: async () => null,
      sync: () => {},
      onItemAdd: () => {},
      onItemChange: () => {},
      onItemDelete: () => {},
    },
  });
  for (const item of DefaultUserItems) items.add(item);
  return items;
}

export interface MemoryPlayerOptions extends Partial<Progress> {
  readonly items?: UserItemManager;
}

/** All that a board needs to know of its player, without the rest of the game. */
export class MemoryPlayer implements BoardModules {
  readonly entities: MemoryEntities;
  readonly inventory: MemoryInventory;
  readonly orders: MemoryOrders;
  readonly tutorials: MemoryTutorials;
  readonly entityProbabilityPreset: MemoryPresets;
  readonly entityPool: MemoryEntityPool;
  readonly deliveryTasks: MemoryDeliveries;
  readonly items: UserItemManager;
  readonly #story: MemoryStory;

  constructor({ items = newItems(), saved = {}, save = () => {} }: MemoryPlayerOptions = {}) {
    const progress = { saved, save };
    this.#story = new MemoryStory(progress, 'storyTask', null);
    this.entities = new MemoryEntities(progress, 'entities');
    this.inventory = new MemoryInventory(this.entities);
    this.orders = new MemoryOrders(progress, 'orders', null);
    this.tutorials = new MemoryTutorials(progress, 'tutorials', { current: null, completed: [] });
    this.entityProbabilityPreset = new MemoryPresets(progress, 'entityProbabilityPreset', {});
    this.entityPool = new MemoryEntityPool(progress, 'entityPool', []);
    this.deliveryTasks = new MemoryDeliveries(progress, 'deliveryTasks', { type: 'common', taskId: 0 });
    this.items = items;
    this.items.on(UserItemManager.EVENT_ADD, this.#moveToPool, this);
    this.items.on(UserItemManager.EVENT_SPEND, this.#startRestoring, this);
    this.restoreEnergy();
  }

  /** The task of the story that the player is at. */
  get storyTask(): StoryTask | null {
    return this.#story.task;
  }

  set storyTask(task: StoryTask | null) {
    this.#story.task = task;
  }

  get energy(): RestorableCountableUserItem {
    const energy = this.items.get(...ENERGY);
    if (energy instanceof RestorableCountableUserItem) return energy;
    throw new Error('The player has no energy item');
  }

  /** Gives the energy of the time that has passed. */
  restoreEnergy(): void {
    const energy = this.energy;
    // The clock was ahead, and is right again.
    if (energy.restoredAt.getTime() > time.now()) energy.restoredAt = new Date(time.now());
    const since = energy.restoredAt.getTime();
    const periods = Math.floor((time.now() - since) / ENERGY_PERIOD);
    if (energy.amount >= FULL_ENERGY || periods < 1) return;
    energy.restoredAt = new Date(since + periods * ENERGY_PERIOD);
    energy.amount = Math.min(energy.amount + periods, FULL_ENERGY);
  }

  /** Items for the board wait there. */
  #moveToPool({ spec, name }: UserItem): void {
    if (spec !== UserItemSpec.Entities) return;
    this.entityPool.addEntity(name);
    this.items.delete(spec, name);
  }

  /** The time counts from the moment at which there is room for more. */
  #startRestoring({ items }: { items: readonly SavedUserItem[] }): void {
    const energy = this.energy;
    const spent = items.find(({ name }) => name === energy.name)?.amount ?? 0;
    if (energy.amount < FULL_ENERGY && energy.amount + spent >= FULL_ENERGY)
      energy.restoredAt = new Date(time.now());
  }
}
