import { EntityResolver } from '#board/finders/EntityResolver';
import type { ITaskLoader } from '#board/tasks/registries/TaskRegistry';
import { MetaGame, type MetaGameOptions } from '#framework/meta-game/MetaGame';
import { RestorableCountableUserItem } from '#framework/user-items/RestorableCountableUserItem';
import type { SavedUserItem } from '#framework/user-items/UserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { time } from '#system/time';
import { UserItemName, UserItemSpec } from '../../configs/UserItemConfig';
import { type BoardMetaModules, boardModules } from '../../meta-game/board/boardModules';
import type { DeliveryRecord } from '../deliveries/EntityTaskRegistry';
import { MergeProbabilityConfig } from '../items/MergeProbabilityConfig';
import { createOrders } from '../orders/createOrders';
import { EntityCollection } from '../orders/EntityCollection';
import type { OrderFile } from '../orders/orderFiles';
import type { MetaEntityRecord } from '../sync/EntityRecords';
import { readContent } from './readContent';
import { StoryMetaModule, type StoryTask } from './StoryMetaModule';

const ENERGY = [UserItemSpec.Resources, UserItemName.Energy] as const;
const FULL_ENERGY = 100;
/** For one unit. */
const ENERGY_PERIOD = 120_000;

export interface MemoryPlayerOptions {
  readonly items: UserItemManager;
  /** Keeps the modules between two visits. */
  readonly service: MetaGameOptions<unknown>['service'];
}

/** All that a board needs to know of its player, without the rest of the game. */
export class MemoryPlayer {
  /** What the orders are chosen by. */
  readonly entityCollection: EntityCollection;
  readonly modules: BoardMetaModules;
  readonly items: UserItemManager;
  readonly #story = new StoryMetaModule();

  private constructor(items: UserItemManager) {
    this.items = items;
    this.entityCollection = new EntityCollection({ get: () => this.modules.entities.serialize() });
    this.modules = boardModules({
      userItemManager: items,
      orders: createOrders({
        createLoader,
        entityResolver: new EntityResolver({ entityCollectionGetter: this.entityCollection }),
        getStoryTask: () => this.storyTask,
      }),
      getProbability: () => MergeProbabilityConfig,
    });
  }

  static async open({ items, service }: MemoryPlayerOptions): Promise<MemoryPlayer> {
    const player = new MemoryPlayer(items);
    const modules = { ...player.modules, storyTask: player.#story };
    await new MetaGame({ key: 'common', scene: 'Merge', service, modules }).init();
    modules.deliveryTasks.setTasks(readContent<readonly DeliveryRecord[]>('tasks/delivery/tasks') ?? []);
    items.on(UserItemManager.EVENT_SPEND, player.#startRestoring, player);
    player.restoreEnergy();
    return player;
  }

  /** What lies in the inventory. */
  get storedItems(): MetaEntityRecord[] {
    return this.modules.inventory.getInventoryEntities().filter((item) => item !== null);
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

  /** The time counts from the moment at which there is room for more. */
  #startRestoring({ items }: { items: readonly SavedUserItem[] }): void {
    const energy = this.energy;
    const spent = items.find(({ name }) => name === energy.name)?.amount ?? 0;
    if (energy.amount < FULL_ENERGY && energy.amount + spent >= FULL_ENERGY)
      energy.restoredAt = new Date(time.now());
  }
}

const createLoader = ({ path }: OrderFile): ITaskLoader => ({
  load: async () => {},
  get: (part = 0) => readContent(`merge/${path.replace('{group}', String(part))}`),
});
