import { EntityResolver } from '#board/finders/EntityResolver';
import type { ITaskLoader } from '#board/tasks/registries/TaskRegistry';
import { EventEmitter } from '#core/events/EventEmitter';
import { MetaGame, type MetaGameOptions } from '#framework/meta-game/MetaGame';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { playerModules } from '#game/app/modules/playerModules';
import { EventMoneyDashConfig } from '#game/events/coin/EventMoneyDashConfig';
import { DayTaskCollectionConfig } from '#game/house/tasks/DayTaskCollectionConfig';
import { createPayHandlers } from '#game/house/tasks/UserItemPayHandler';
import { createBoardStory } from '#game/merge/assembly/createBoardStory';
import type { DeliveryRecord } from '#game/merge/deliveries/EntityTaskRegistry';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { MergeProbabilityConfig } from '#game/merge/items/MergeProbabilityConfig';
import { createOrders } from '#game/merge/orders/createOrders';
import { EntityCollection } from '#game/merge/orders/EntityCollection';
import type { OrderFile } from '#game/merge/orders/orderFiles';
import type { MetaEntityRecord } from '#game/merge/sync/EntityRecords';
import { createRewardsHandler } from '#game/rewards/createRewardsHandler';
import { UserLevelConfig } from '#game/rewards/levels/UserLevelConfig';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';
import { readContent } from './readContent';
import { createTaskConfigs } from './taskConfigs';

export interface MemoryPlayerOptions {
  readonly items: UserItemManager;
  /** Stores the modules between two visits. */
  readonly service: MetaGameOptions<unknown>['service'];
}

/** A player with everything that a board needs, but without the rest of the game. */
export class MemoryPlayer {
  /** The items by which orders are chosen. */
  readonly entityCollection: EntityCollection;
  readonly modules: ReturnType<typeof playerModules>;
  readonly rewardsHandler: RewardsHandler;
  readonly items: UserItemManager;

  #metaGame: Pick<MetaGame, 'release'> | null = null;

  private constructor(items: UserItemManager) {
    this.items = items;
    this.entityCollection = new EntityCollection({ get: () => this.modules.entities.serialize() });
    const story = createBoardStory({ get: () => this.modules.tasks });
    const userManager = { hasCurrentUser: () => true, getCurrentUser: () => ({ items }) };
    this.modules = playerModules({
      userManager,
      ...createTaskConfigs(),
      adService: { isAvailable: () => false, hasAd: () => false },
      paymentService: { isAvailable: () => false, getProducts: () => [] },
      eventEmitter: new EventEmitter(),
      orders: createOrders({
        createLoader,
        entityResolver: new EntityResolver({ entityCollectionGetter: this.entityCollection }),
        getStoryTask: story.StoryTaskGetter,
        needsOrders: (offered) => this.modules.tasks.needsOrders(offered),
      }),
      rewardsHandler: (this.rewardsHandler = createRewardsHandler({
        userManager,
        entityPoolGetter: { get: () => this.modules.entityPool },
      })),
      payHandlers: createPayHandlers(items),
      lastDay: DayTaskCollectionConfig.availableDays,
      getCatalogue: () => MergeEntityConfig,
      getProbability: () => MergeProbabilityConfig,
      getLevels: () => UserLevelConfig,
      getMoneyDashConfig: () => EventMoneyDashConfig,
      onShortage: () => {},
    });
  }

  static async open({ items, service }: MemoryPlayerOptions): Promise<MemoryPlayer> {
    const player = new MemoryPlayer(items);
    const { modules } = player;
    const metaGame = new MetaGame({ key: 'common', scene: 'Merge', service, modules });
    await metaGame.init();
    player.#metaGame = metaGame;
    modules.deliveryTasks.setTasks(readContent<readonly DeliveryRecord[]>('tasks/delivery/tasks') ?? []);
    return player;
  }

  /** Stops the countdowns of the modules, which would otherwise continue during the next visit. */
  async leave(): Promise<void> {
    await this.#metaGame?.release();
  }

  /** The items in the inventory. */
  get storedItems(): MetaEntityRecord[] {
    return this.modules.inventory.getInventoryEntities().filter((item) => item !== null);
  }

  /**
   * Changes the player's progress to the given day and story. With `isLastTask`, only the last task of the day is left.
   */
  async goTo(day: number, { isLastTask = false, story = 1 } = {}): Promise<void> {
    const { tasks } = this.modules;
    const open = async (ids: readonly number[] = []) => {
      await tasks.init({ base: { day, ids }, delivery: { id: story } });
      await tasks.afterInit();
    };
    await open();
    if (isLastTask)
      await open(
        tasks
          .getTaskDayState()
          .upcomingTasks.map(({ id }) => id)
          .slice(0, -1),
      );
    tasks.emitChange();
  }
}

const createLoader = ({ path }: OrderFile): ITaskLoader => ({
  load: async () => {},
  get: (part = 0) => readContent(`merge/${path.replace('{group}', String(part))}`),
});
