import type { DI } from '#core/di/DI';
import { EventEmitter } from '#core/events/EventEmitter';
import { createProgram } from '#framework/testing/createProgram';
import type { BoardParts, BoardScreen, BoardSurroundings } from '#game/merge/assembly/BoardSurroundings';
import { createBoardStory } from '#game/merge/assembly/createBoardStory';
import { createMergeGame } from '#game/merge/assembly/createMergeGame';
import { playerSurroundings } from '#game/merge/assembly/playerSurroundings';
import { silentScreen } from '#game/merge/assembly/silentScreen';
import { createEntityInfoProducer } from '#game/merge/info/createEntityInfoProducer';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { MergeProbabilityConfig } from '#game/merge/items/MergeProbabilityConfig';
import { MergeStateConfig } from '#game/merge/MergeStateConfig';
import { type KeyValueStore, memoryStore } from '#system/storage';
import { Board } from './Board';
import { MemoryPlayer } from './MemoryPlayer';
import { boardItems } from './newItems';
import { PLAYER } from './storeWith';

export interface CreateBoardOptions {
  /** The stored data of the player. Another board with the same store belongs to the same player. */
  store?: KeyValueStore;
  /** The services of a player who has signed in. They replace those for the store. */
  program?: DI;
  surroundings?: Partial<BoardSurroundings>;
  /** Returns the parts of the screen that the test needs. The others do nothing. */
  createScreen?: (board: BoardParts) => Partial<BoardScreen>;
}

/**
 * Creates a board without a screen, for tests and simulations. It uses the clock of `time.setNow` and the random
 * numbers of `setRandom`.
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
  const player = await MemoryPlayer.open({
    items: program.create('UserManager').getCurrentUser().items,
    service: program.create('MetaSyncService'),
  });
  const game = createMergeGame(
    {
      ...playerSurroundings({
        Documents: {
          entities: MergeEntityConfig,
          state: MergeStateConfig,
          probability: MergeProbabilityConfig,
        },
        Autosave: autosave,
        MetaModules: player.modules,
        UserItemManager: player.items,
        EntityCollection: player.entityCollection,
        EntityInfoProducer: createEntityInfoProducer({
          catalogue: MergeEntityConfig,
          i18n: { t: (key) => key },
        }),
        ...createBoardStory({ get: () => player.modules.tasks }),
        MergeEventEmitter: new EventEmitter(),
        EventEmitter: new EventEmitter(),
      }),
      ...surroundings,
    },
    (board) => ({ ...silentScreen(board), ...createScreen?.(board) }),
  );
  game.load(MergeStateConfig);
  await game.process();
  game.tick();
  return new Board({ game, player, autosave });
}

/** Creates the services of a player whose data are only on the device. */
async function openProgram(store: KeyValueStore = memoryStore()): Promise<DI> {
  const program = createProgram({ store, ...boardItems, run: async () => {} });
  const user = program.create('User');
  program.create('UserManager').setCurrentUser(user);
  program.create('Storage').setPrefix(PLAYER);
  await user.items.init();
  return program;
}
