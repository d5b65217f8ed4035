import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import type { ScenarioTarget } from '#framework/scenarios/TargetResolver';
import type { MapTarget } from '../modules/ObjectMetaModule';
import type { TiledMapManager } from '../states/TiledMapManager';

/** A point of the map, the key of an object, or any other target of a step. */
export type Place = MapTarget | Exclude<ScenarioTarget, string> | string;

export interface MapPlacesOptions {
  readonly mapManager: Pick<TiledMapManager, 'getPoints' | 'getNodes'>;
  /** Returns the node of a person or vehicle by its key. */
  readonly getObject: (key: string) => Node | null;
  /** Finds other targets of steps, such as the mark of a task. */
  readonly findTarget?: (target: ScenarioTarget) => readonly Node[];
}

/** Returns the middle of all nodes. */
function middleOf(nodes: readonly Node[]): Vec2 | null {
  if (nodes.length === 0) return null;
  const middles = nodes.map((node) =>
    node.toWorld({ x: (0.5 - node.anchorX) * node.width, y: (0.5 - node.anchorY) * node.height }),
  );
  const mean = (axis: 'x' | 'y') => middles.reduce((sum, place) => sum + place[axis], 0) / nodes.length;
  return { x: mean('x'), y: mean('y') };
}

/** Finds what the steps of a story name: a point of the map, or the person or vehicle there. */
export class MapPlaces {
  constructor(private readonly options: MapPlacesOptions) {}

  /** Returns the position in the world. */
  getPosition(place: Place): Vec2 | null {
    return this.#known(place)?.toWorld() ?? middleOf(this.#others(place));
  }

  /** The node of any place; of several, the first. */
  findNode(place: Place): Node | null {
    return this.#known(place) ?? this.#others(place)[0] ?? null;
  }

  getNode(place: MapTarget | string): Node | null {
    return this.getNodes(place)[0] ?? null;
  }

  /** Returns all points with this name, since several can have the same one. */
  getNodes(place: MapTarget | string): readonly Node[] {
    const { mapManager, getObject } = this.options;
    if (typeof place === 'string') return [getObject(place) ?? []].flat();
    const { path, target } = place;
    return path === undefined || target === undefined ? [] : mapManager.getNodes(path, target);
  }

  #known(place: Place): Node | null {
    const known = typeof place === 'object' && 'written' in place ? place.written : place;
    return typeof known === 'string' || 'path' in known ? this.getNode(known) : null;
  }

  #others(place: Place): readonly Node[] {
    const target = typeof place === 'string' ? { written: place } : (place as ScenarioTarget);
    return this.options.findTarget?.(target) ?? [];
  }
}
