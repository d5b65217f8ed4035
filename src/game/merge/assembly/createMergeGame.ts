import { ComponentFactory } from '#board/entities/ComponentFactory';
import { CleanStateSystem } from '#board/systems/CleanStateSystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { GameActionSystem } from '#board/systems/game-action/GameActionSystem';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import { PipelineSystem } from '#board/systems/PipelineSystem';
import { EntityProbabilityPresetDataLoader } from '#board/systems/probability-system/EntityProbabilityPresetDataLoader';
import { RenderSystem } from '#board/systems/render-system/RenderSystem';
import { SyncStateSystem } from '#board/systems/sync-state-system/SyncStateSystem';
import { TaskLoader } from '#board/systems/task-system/TaskLoader';
import { TutorialDataLoader } from '#board/systems/tutorial-system/TutorialDataLoader';
import { Random } from '#core/random/Random';
import { EntityPoolAdapter } from '../inventory/EntityPoolAdapter';
import { componentRegistry } from '../items/componentRegistry';
import { createEntityFactory } from '../items/createEntityFactory';
import { MergeGame } from '../MergeGame';
import { GridEntityCollectionGetter, PresenterLoader } from '../orders/PresenterLoader';
import type { PayloadGetter } from '../resources/payloadGetters';
import { UserItemResourceAdapter } from '../resources/UserItemResourceAdapter';
import { createSyncAdapter } from '../sync/createSyncAdapter';
import { GridSyncHandler } from '../sync/GridSyncHandler';
import { syncStates } from '../sync/syncStates';
import { boardPipeline } from './boardPipeline';
import type { BoardParts, BoardScreen, BoardSurroundings } from './BoardSurroundings';
import { CompositeEntityValidator, SelectableEntityProbabilityValidator } from './entityValidators';
import { createHelpSystems } from './helpSystems';
import { createInputSystems } from './inputSystems';
import { createItemSystems } from './itemSystems';
import { silentScreen } from './silentScreen';
import { createTaskSystems } from './taskSystems';

/**
 * Builds the board for one visit. The screen is created by a function, because its renderers and reactions need the
 * parts of the board. Without a screen, the board has the same rules but shows nothing.
 *
 *     createMergeGame(surroundings, (board) => ({ ...silentScreen(board), Reactions: createReactions(board) }));
 */
export function createMergeGame(
  surroundings: BoardSurroundings,
  createScreen: (board: BoardParts) => BoardScreen = silentScreen,
): MergeGame {
  const board = createParts(surroundings);
  const screen = createScreen(board);
  const { world } = board;
  const systems = createSystems(board, screen);
  return new MergeGame({
    world,
    systems: [...Object.values(systems), new PipelineSystem({ world, pipeline: boardPipeline(systems) })],
    entityValidator: new CompositeEntityValidator([
      screen.BackdropEntityValidator,
      new SelectableEntityProbabilityValidator(),
    ]),
    eventEmitter: board.MergeEventEmitter,
    autosave: board.Autosave,
  });
}

function createParts(surroundings: BoardSurroundings): BoardParts {
  const componentFactory = new ComponentFactory({ classes: componentRegistry });
  const entityFactory = createEntityFactory(surroundings.Documents.entities, componentFactory);
  const world = entityFactory.create('world');
  const entitySystem = new EntitySystem({ world, factory: entityFactory, random: new Random() });
  return { ...surroundings, componentFactory, entityFactory, world, entitySystem };
}

export type BoardSystems = ReturnType<typeof createSystems>;

/** Creates the systems. Each is named after its class: `emitAuto` is the EmitAutoSystem. */
function createSystems(board: BoardParts, screen: BoardScreen) {
  const { world, entitySystem, Documents, MetaModules, UserItemManager: userItemManager } = board;
  const items = createItemSystems({
    world,
    entitySystem,
    purse: (payload?: PayloadGetter) => new UserItemResourceAdapter({ userItemManager, payload }),
    inventoryAdapter: board.InventoryAdapter,
    entityPool: new EntityPoolAdapter({ pool: MetaModules.entityPool }),
  });
  const tasks = createTaskSystems(board);
  const startingBoard = Documents.state.tiles;
  const { rows, cols } = startingBoard;
  const gridSyncHandler = new GridSyncHandler({
    entities: MetaModules.entities,
    catalogue: Documents.entities,
    rows,
    cols,
  });
  const gameAction = new GameActionSystem({ world, pipeline: screen.Reactions });

  return {
    entity: entitySystem,
    load: new LoadSystem({
      world,
      loaders: [
        {
          loader: new PresenterLoader({
            presenter: board.EntityCollection,
            entityCollectionGetter: new GridEntityCollectionGetter({ world }),
          }),
        },
        {
          key: 'tiles',
          loader: new GridDataLoader({ world, entitySystem, postHandlers: [gridSyncHandler] }),
        },
        { key: 'tasks', loader: new TaskLoader({ world, taskCollection: board.OrderCollection }) },
        { key: 'tutorial', loader: new TutorialDataLoader({ world }) },
        {
          key: 'entityProbabilityPreset',
          loader: new EntityProbabilityPresetDataLoader({ world, preset: Documents.probability }),
        },
      ],
    }),
    ...createInputSystems({
      world,
      mergeSystem: items.merge,
      entityTaskSystem: tasks.entityTask,
      gameActionSystem: gameAction,
    }),
    ...items,
    ...tasks,
    ...createHelpSystems({ board, screen, mergeSystem: items.merge }),
    render: new RenderSystem({ world, renderers: screen.Renderers }),
    gameAction,
    syncState: new SyncStateSystem({
      world,
      syncAdapter: createSyncAdapter({ modules: MetaModules, gridSyncHandler, startingBoard }),
      syncStates,
    }),
    cleanState: new CleanStateSystem({ world }),
  };
}
