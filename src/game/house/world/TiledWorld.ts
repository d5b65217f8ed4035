import type { WorldMap, ZoneEntry, ZoneMap } from '#content/maps/MapDocuments';
import { Shared } from '#engine/assets/Shared';
import type { Progress } from '#engine/scenes/bundlePort';
import { inBackground } from '#framework/inBackground';
import type { MapTarget } from '../modules/ObjectMetaModule';
import type { MapLoader } from './BundleResourceLoader';
import { distancesFrom } from './distancesFrom';
import { type Accepts, entitiesBelow, type EntityRecord } from './entities';
import { loadAll, loadTiles, prepareNeeds } from './needs';
import type { StateEntityResolver } from './StateEntityResolver';
import { TiledMap } from './TiledMap';
import type { WorldNodes } from './WorldNodes';

export interface TiledWorldOptions {
  readonly loader: MapLoader;
  readonly resolver: StateEntityResolver;
  /** Returns the place that the player sees first. Without it, everything counts as near. */
  readonly getView?: () => MapTarget | undefined;
  /**
   * Returns the place that the player will see next. The zones near it are loaded before the map opens, since the story may
   * go there at once. Later they are the first ones after those that are visible.
   */
  readonly getGoal?: () => MapTarget | undefined;
  /** Without nodes, the world is only loaded, so that it can be built quickly later. */
  readonly nodes?: WorldNodes;
}

interface Zone {
  readonly map: TiledMap;
  readonly records: readonly EntityRecord[];
}

/**
 * Loads and builds the zones and objects that are needed for the player's progress. All nodes are created at once,
 * since tasks and people need their places. Pictures of distant zones are loaded later. Nothing is ever removed.
 */
export class TiledWorld {
  readonly #options: TiledWorldOptions;
  #nodes: WorldNodes | undefined;
  #world: WorldMap | null = null;
  #maps = new Shared<TiledMap>();

  constructor(options: TiledWorldOptions) {
    this.#options = options;
    this.#nodes = options.nodes;
  }

  /** Resolves when the first visible zones are loaded. It reports the progress after each of them. */
  async load(onProgress?: Progress): Promise<void> {
    this.#maps = new Shared();
    this.#world = await this.#options.loader.loadDocument<WorldMap>('world');
    await this.update(onProgress);
  }

  /** Called when the player leaves the map. What is still being loaded is not built any more. */
  release(): void {
    this.#nodes = undefined;
  }

  /** Adds the parts that have become necessary. Returns whether there is still a map to which they belong. */
  async update(onProgress?: Progress): Promise<boolean> {
    const { resolver, getView, getGoal } = this.#options;
    const accepts = resolver.resolve();
    const entries = this.#world?.maps.filter(accepts) ?? [];
    const zones = await Promise.all(entries.map((entry) => this.#prepare(entry, accepts)));
    const maps = zones.map(({ map }) => map);
    const fromView = distancesFrom(maps, getView?.());
    const fromNext = this.#nodes ? null : distancesFrom(maps, getGoal?.());
    const near = maps.filter((map) => (fromView.get(map) ?? 0) <= 0 || (fromNext?.get(map) ?? 1) <= 0);
    let completed = 0;
    const report = () => onProgress?.(++completed, near.length);
    await Promise.all(near.map((map) => patiently(loadTiles(map)).finally(report)));
    const nodes = this.#nodes;
    if (!nodes) return false;
    for (const { map, records } of zones) for (const record of records) nodes.build(record, map);
    const fromGoal = distancesFrom(maps, getGoal?.());
    const distanceTo = ({ map }: Zone) => fromGoal.get(map) ?? 0;
    inBackground(loadInTurn(zones.sort((a, b) => distanceTo(a) - distanceTo(b))));
    return true;
  }

  async #prepare(entry: ZoneEntry, accepts: Accepts): Promise<Zone> {
    const { loader } = this.#options;
    const map = await this.#maps.get(
      entry.fileName,
      async () => new TiledMap({ entry, loader, data: await loader.loadDocument<ZoneMap>(entry.fileName) }),
    );
    const records = [{ entity: map.data, index: 0 }, ...entitiesBelow(map.data, accepts)];
    await Promise.all(records.map(({ entity }) => prepareNeeds(entity, map)));
    return { map, records };
  }
}

/** Pictures that could not be loaded are requested again when they become visible. */
const patiently = (loading: Promise<unknown>): Promise<unknown> =>
  loading.catch((error: unknown) => console.warn('Pictures of the map come later:', error));

/** Loads one zone after another, so that the first ones are complete soon. */
async function loadInTurn(zones: readonly Zone[]): Promise<void> {
  for (const { map } of zones) await patiently(loadTiles(map));
  for (const { map, records } of zones) {
    const parts = records.map(({ entity }) => entity);
    await patiently(loadAll(map, parts));
  }
}
