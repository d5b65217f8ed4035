import { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import { EntityResolver } from '#board/finders/EntityResolver';
import type { ITaskLoader } from '#board/tasks/registries/TaskRegistry';
import { EventEmitter } from '#core/events/EventEmitter';
import type { BoardParts, BoardScreen, BoardSurroundings } from '../assembly/BoardSurroundings';
import { createMergeGame } from '../assembly/createMergeGame';
import { silentScreen } from '../assembly/silentScreen';
import { InventoryMetaModuleAdapter } from '../inventory/InventoryMetaModuleAdapter';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { MergeProbabilityConfig } from '../items/MergeProbabilityConfig';
import { MergeStateConfig } from '../MergeStateConfig';
import { createOrders } from '../orders/createOrders';
import type { OrderFile } from '../orders/orderFiles';
import type { EntitiesGetter } from '../orders/PresenterLoader';
import { Board } from './Board';
import type { Store } from './MemoryModules';
import { MemoryPlayer } from './MemoryPlayer';
import { readContent } from './readContent';

export interface CreateBoardOptions {
  /** Holds all that outlives a visit: the next board over the same store belongs to the same player. */
  store?: Store;
  surroundings?: Partial<BoardSurroundings>;
  /** What to put in place of the silent screen. */
  createScreen?: (board: BoardParts) => Partial<BoardScreen>;
}

/**
 * A board to play without a screen, for tests and simulations. It goes by the clock of `time.setNow` and by the
 * chance of `setRandom`.
 *
 *     const board = await createBoard({ store });
 *     await board.drag([3, 1], [4, 1]);
 */
export async function createBoard({
  store = new Map(),
  surroundings,
  createScreen,
}: CreateBoardOptions = {}): Promise<Board> {
  const player = new MemoryPlayer(store);
  const live = new LiveEntities();
  const getStoryTask = () => player.storyTask;
  const { registryManager, collection: orders } = createOrders({
    createLoader,
    entityResolver: new EntityResolver({ entityCollectionGetter: live }),
    getStoryTask,
  });
  const savedOrders = player.orders.getOrderInfo();
  await registryManager.init(savedOrders);
  orders.parse(savedOrders);

  const game = createMergeGame(
    {
      Documents: {
        entities: MergeEntityConfig,
        state: MergeStateConfig,
        probability: MergeProbabilityConfig,
      },
      MetaModules: player,
      UserItemManager: player.items,
      InventoryAdapter: new InventoryMetaModuleAdapter({
        getInventory: () => player.inventory,
        eventEmitter: new EventEmitter(),
      }),
      OrderCollection: orders,
      EntityCollection: live,
      EntityFinder: new ByConfigEntityFinder(),
      StoryTaskGetter: getStoryTask,
      StoryTaskCheck: () => false,
      NoEnergyCondition: { check: () => player.energy.amount === 0 },
      HasActiveMetaTaskCondition: { check: () => player.storyTask !== null },
      InventoryActionCondition: { check: () => true },
      MergeEventEmitter: new EventEmitter(),
      ...surroundings,
    },
    (board) => ({ ...silentScreen(board), ...createScreen?.(board) }),
  );
  game.load(MergeStateConfig);
  await game.process();
  game.tick();
  return new Board({ game, player, orders });
}

const createLoader = ({ path }: OrderFile): ITaskLoader => ({
  load: async () => {},
  get: (part = 0) => readContent(`merge/${path.replace('{group}', String(part))}`),
});

/** What the orders are chosen by, once there is a board. */
class LiveEntities implements EntitiesGetter {
  #getter: EntitiesGetter = { get: () => [] };

  setGetter(getter: EntitiesGetter): void {
    this.#getter = getter;
  }

  get() {
    return this.#getter.get();
  }
}
