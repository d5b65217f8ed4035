import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import type { ScenarioTarget } from '#framework/scenarios/TargetResolver';
import type { MapTarget } from '../modules/ObjectMetaModule';
import type { TiledMapManager } from '../states/TiledMapManager';

/** A point of the map, a name, or whatever else a step can mean. */
export type Place = MapTarget | Exclude<ScenarioTarget, string> | string;

export interface MapPlacesOptions {
  readonly mapManager: Pick<TiledMapManager, 'getPoints' | 'getNodes'>;
  /** Somebody or something that moves on the map, by its key. */
  readonly getObject: (key: string) => Node | null;
  /** Finds whatever else a step can mean, such as the mark of a task. */
  readonly findTarget?: (target: ScenarioTarget) => readonly Node[];
}

/** The middle of them all. */
function middleOf(nodes: readonly Node[]): Vec2 | null {
  if (nodes.length === 0) return null;
  const middles = nodes.map((node) =>
    node.toWorld({ x: (0.5 - node.anchorX) * node.width, y: (0.5 - node.anchorY) * node.height }),
  );
  const mean = (axis: 'x' | 'y') => middles.reduce((sum, place) => sum + place[axis], 0) / nodes.length;
  return { x: mean('x'), y: mean('y') };
}

/** Finds what scripts name: a point of the map, or who stands there. */
export class MapPlaces {
  constructor(private readonly options: MapPlacesOptions) {}

  /** In world coordinates. */
  getPosition(place: Place): Vec2 | null {
    const node = typeof place === 'string' || 'path' in place ? this.getNode(place) : null;
    if (node) return node.toWorld();
    const target = typeof place === 'string' ? { written: place } : (place as ScenarioTarget);
    return middleOf(this.options.findTarget?.(target) ?? []);
  }

  getNode(place: MapTarget | string): Node | null {
    return this.getNodes(place)[0] ?? null;
  }

  /** Several points can have one name. */
  getNodes(place: MapTarget | string): readonly Node[] {
    const { mapManager, getObject } = this.options;
    if (typeof place === 'string') return [getObject(place) ?? []].flat();
    const { path, target } = place;
    return path === undefined || target === undefined ? [] : mapManager.getNodes(path, target);
  }
}
