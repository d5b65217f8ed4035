import { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import { EntityResolver } from '#board/finders/EntityResolver';
import type { ITaskLoader } from '#board/tasks/registries/TaskRegistry';
import { isRecord } from '#core/data/records';
import type { DI } from '#core/di/DI';
import { EventEmitter } from '#core/events/EventEmitter';
import { inBackground } from '#framework/inBackground';
import { createProgram } from '#framework/testing/createProgram';
import { memoryStore, type KeyValueStore } from '#system/storage';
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
import { boardItems, MemoryPlayer } from './MemoryPlayer';
import { readContent } from './readContent';
import { PLAYER } from './storeWith';

export interface CreateBoardOptions {
  /** Holds all that outlives a visit: the next board over the same store belongs to the same player. */
  store?: KeyValueStore;
  /** The services of a player who has signed in, in place of those of the store. */
  program?: DI;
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
  store,
  program,
  surroundings,
  createScreen,
}: CreateBoardOptions = {}): Promise<Board> {
  program ??= await openProgram(store);
  const autosave = program.create('Autosave');
  const player = await openPlayer(program);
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
      Autosave: autosave,
      MetaModules: player,
      UserItemManager: player.items,
      InventoryAdapter: new InventoryMetaModuleAdapter({
        getInventory: () => player.inventory,
        entities: player.entities,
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
  return new Board({ game, player, orders, autosave });
}

/** The device is all there is. */
async function openProgram(store: KeyValueStore = memoryStore()): Promise<DI> {
  const program = createProgram({ store, ...boardItems, run: async () => {} });
  const user = program.create('User');
  program.create('UserManager').setCurrentUser(user);
  program.create('Storage').setPrefix(PLAYER);
  await user.items.init();
  return program;
}

async function openPlayer(program: DI): Promise<MemoryPlayer> {
  const { items } = program.create('UserManager').getCurrentUser();
  const service = program.create('MetaSyncService');
  const saved = await service.syncData();
  return new MemoryPlayer({
    items,
    saved: isRecord(saved) ? saved : {},
    save: (record) => inBackground(service.save(record)),
  });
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
