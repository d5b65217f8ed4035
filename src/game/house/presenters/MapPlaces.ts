import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import type { MapTarget } from '../modules/ObjectMetaModule';
import type { TiledMapManager } from '../states/TiledMapManager';

export interface MapPlacesOptions {
  readonly mapManager: Pick<TiledMapManager, 'getPoints' | 'getNodes'>;
  /** Somebody or something that moves on the map, by its key. */
  readonly getObject: (key: string) => Node | null;
}

/** Finds what scripts name: a point of the map, or who stands there. */
export class MapPlaces {
  constructor(private readonly options: MapPlacesOptions) {}

  /** In world coordinates. */
  getPosition(place: MapTarget | string): Vec2 | null {
    return this.getNode(place)?.toWorld() ?? null;
  }

  getNode(place: MapTarget | string): Node | null {
    const { mapManager, getObject } = this.options;
    if (typeof place === 'string') return getObject(place);
    const { path, target } = place;
    return (path !== undefined && target !== undefined && mapManager.getNodes(path, target)[0]) || null;
  }
}
