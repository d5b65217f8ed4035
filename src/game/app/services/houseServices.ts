import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { HEROINE } from '#game/house/figures/heroine';
import { currentMapState, reachableMapState } from '#game/house/mapStates';
import { seenFromCamera } from '#game/house/presenters/seenFromCamera';
import { stateBuilders } from '#game/house/states/stateBuilders';
import { TiledMapManager } from '#game/house/states/TiledMapManager';
import { nextPlace, placeOfNewPage, viewAtHome } from '#game/house/viewAtHome';
import { BundleResourceLoader } from '#game/house/world/BundleResourceLoader';
import { StateEntityResolver } from '#game/house/world/StateEntityResolver';
import { TiledWorld } from '#game/house/world/TiledWorld';
import type { WorldNodes } from '#game/house/world/WorldNodes';

declare module '#core/di/Services' {
  interface Services {
    MapManager: TiledMapManager;
    /** Creates the map for one visit of the house. Without nodes, it only loads the files for a visit. */
    TiledWorld: (nodes?: WorldNodes) => TiledWorld;
  }
}

/** The map of the house and its grounds. */
export const houseServices = {
  // Changes of the ground spread from the place of the heroine.
  MapManager: one(() => new TiledMapManager(stateBuilders(() => seenFromCamera(HEROINE)))),
  TiledWorld: fresh(({ MetaGameManager }) => (nodes) => {
    const { modules } = MetaGameManager;
    return new TiledWorld({
      loader: new BundleResourceLoader('maps'),
      resolver: new StateEntityResolver([
        { get: () => currentMapState(modules) },
        { get: () => reachableMapState(modules) },
      ]),
      getView: () => viewAtHome(modules),
      // Without nodes, the player waits until the place is loaded, so it must be one that is seen at once.
      getGoal: () => (nodes ? nextPlace(modules) : placeOfNewPage(modules)),
      ...(nodes && { nodes }),
    });
  }),
} satisfies ServiceTable;
