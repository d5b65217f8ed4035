import { EntityResolver } from '#board/finders/EntityResolver';
import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import type { ConfigService } from '#framework/config/ConfigService';
import type {
  BoardParts,
  BoardScreen,
  BoardStory,
  BoardSurroundings,
} from '#game/merge/assembly/BoardSurroundings';
import { createBoardStory } from '#game/merge/assembly/createBoardStory';
import { createMergeGame } from '#game/merge/assembly/createMergeGame';
import { playerSurroundings } from '#game/merge/assembly/playerSurroundings';
import { createEntityInfoProducer } from '#game/merge/info/createEntityInfoProducer';
import type { MergeGame } from '#game/merge/MergeGame';
import { createOrderLoader } from '#game/merge/orders/createOrderLoader';
import { createOrders, type Orders } from '#game/merge/orders/createOrders';
import { EntityCollection } from '#game/merge/orders/EntityCollection';
import { ConfigServiceKeys } from '#game/values/documents/ConfigServiceConfig';

declare module '#core/di/Services' {
  interface Services {
    /**
     * Opens the player's board for one visit. The function gets the parts of the board and returns the screen for it.
     * The caller loads the game, and calls `leave` at the end.
     */
    MergeGame: (createScreen?: (board: BoardParts) => BoardScreen) => MergeGame;
    BoardSurroundings: BoardSurroundings;
    /** What the board needs to know about the tasks of the house. */
    BoardStory: BoardStory;
    EntityCollection: EntityCollection;
    Orders: Orders;
  }
}

type Documents = BoardSurroundings['Documents'];

/** Uploaded documents have the same types as the tables that they replace. */
const documentsOf = (configService: ConfigService): Documents => ({
  entities: configService.getValue(ConfigServiceKeys.Entities) as Documents['entities'],
  state: configService.getValue(ConfigServiceKeys.State) as Documents['state'],
  probability: configService.getValue(ConfigServiceKeys.Probability) as Documents['probability'],
});

/** During the tournament, players get cups for orders. */
const isTournament = ({ MetaGameManager }: Services): boolean =>
  MetaGameManager.modules.tournament.isAvailable();

export const boardServices = {
  MergeGame: fresh((services) => (createScreen) => createMergeGame(services.BoardSurroundings, createScreen)),
  BoardSurroundings: fresh((services) => {
    const { ConfigService, MetaGameManager, UserManager } = services;
    return playerSurroundings({
      ...services.BoardStory,
      Documents: documentsOf(ConfigService),
      Autosave: services.Autosave,
      MetaModules: MetaGameManager.modules,
      UserItemManager: UserManager.getCurrentUser().items,
      EntityCollection: services.EntityCollection,
      EntityInfoProducer: services.EntityInfoProducer,
      MergeEventEmitter: services.MergeEventEmitter,
      EventEmitter: services.EventEmitter,
    });
  }),
  BoardStory: one((services) => createBoardStory({ get: () => services.MetaGameManager.modules.tasks })),
  EntityInfoProducer: one(({ ConfigService, I18N }) =>
    createEntityInfoProducer({ catalogue: documentsOf(ConfigService).entities, i18n: I18N }),
  ),
  EntityCollection: one(
    ({ MetaGameManager }) =>
      new EntityCollection({ get: () => MetaGameManager.modules.entities.serialize() }),
  ),
  /** Created anew for each meta game, whose module keeps the orders. */
  Orders: fresh((services) =>
    createOrders({
      createLoader: createOrderLoader(services.ConfigService),
      entityResolver: new EntityResolver({ entityCollectionGetter: services.EntityCollection }),
      getStoryTask: services.BoardStory.StoryTaskGetter,
      needsOrders: (offered) =>
        services.MetaGameManager.modules.tasks.needsOrders(offered) || isTournament(services),
      isEventAvailable: () => isTournament(services),
    }),
  ),
} satisfies ServiceTable;
