import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { Camera } from '#engine/drawing/Camera';
import { scenes } from '#engine/scenes/scenes';
import { HEROINE } from '#game/house/figures/heroine';
import { currentMapState, reachableMapState } from '#game/house/mapStates';
import type { WaveOrigin } from '#game/house/motions/LayerMaterialStateHandler';
import { stateBuilders } from '#game/house/states/stateBuilders';
import { TiledMapManager } from '#game/house/states/TiledMapManager';
import { BundleResourceLoader } from '#game/house/world/BundleResourceLoader';
import { StateEntityResolver } from '#game/house/world/StateEntityResolver';
import { TiledWorld } from '#game/house/world/TiledWorld';
import type { WorldNodes } from '#game/house/world/WorldNodes';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';

declare module '#core/di/Services' {
  interface Services {
    MapManager: TiledMapManager;
    /** For one visit. Without nodes, it only loads what a visit needs. */
    TiledWorld: (nodes?: WorldNodes) => TiledWorld;
  }
}

/** Changes of the ground spread from the heroine, or from the middle of the screen if she is not there. */
function waveOrigin(): WaveOrigin {
  const camera = scenes.find('Canvas/map-camera-control')?.getComponent(Camera);
  if (!camera) return { offset: { x: 0, y: 0 }, scale: 1 };
  const heroine = currentPresenter('MapObject')?.get(HEROINE);
  const [from, middle] = [(heroine ?? camera.node).toWorld(), camera.node.toWorld()];
  return { offset: { x: from.x - middle.x, y: from.y - middle.y }, scale: camera.zoomRatio };
}

/** The map of the house and its grounds. */
export const houseServices = {
  MapManager: one(() => new TiledMapManager(stateBuilders(waveOrigin))),
  TiledWorld: fresh(({ MetaGameManager }) => (nodes) => {
    const { modules } = MetaGameManager;
    return new TiledWorld({
      loader: new BundleResourceLoader('maps'),
      resolver: new StateEntityResolver([
        { get: () => currentMapState(modules) },
        { get: () => reachableMapState(modules) },
      ]),
      getView: () => modules.object.getObject('camera')?.point,
      getGoal: () => {
        const path = modules.tasks.getTasks()[0]?.locationPath;
        return path === undefined ? undefined : { path, target: 'task' };
      },
      ...(nodes && { nodes }),
    });
  }),
} satisfies ServiceTable;
