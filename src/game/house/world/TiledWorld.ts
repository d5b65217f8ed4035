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
  /** Where the player looks first. Without it, everything counts as near. */
  readonly getView?: () => MapTarget | undefined;
  /** Where they are going to look next: from there on, the rest of the pictures comes. */
  readonly getGoal?: () => MapTarget | undefined;
  /** Without it the world is only loaded, so that it can be built at once later. */
  readonly nodes?: WorldNodes;
}

interface Zone {
  readonly map: TiledMap;
  readonly records: readonly EntityRecord[];
}

/**
 * The whole place: which zones and things the player's progress needs, and how they come. Everything is built at once, so
 * that tasks and people find their places; pictures of what is far away come later. Nothing is ever removed.
 */
export class TiledWorld {
  readonly #options: TiledWorldOptions;
  #world: WorldMap | null = null;
  #maps = new Shared<TiledMap>();

  constructor(options: TiledWorldOptions) {
    this.#options = options;
  }

  /** Resolves when what the player sees first is there, and reports each zone of that. */
  async load(onProgress?: Progress): Promise<void> {
    this.#maps = new Shared();
    this.#world = await this.#options.loader.loadDocument<WorldMap>('world');
    await this.update(onProgress);
  }

  /** Adds what has become needed. */
  async update(onProgress?: Progress): Promise<void> {
    const { resolver, nodes, getView, getGoal } = this.#options;
    const accepts = resolver.resolve();
    const entries = this.#world?.maps.filter(accepts) ?? [];
    const zones = await Promise.all(entries.map((entry) => this.#prepare(entry, accepts)));
    const maps = zones.map(({ map }) => map);
    const fromView = distancesFrom(maps, getView?.());
    const near = maps.filter((map) => (fromView.get(map) ?? 0) <= 0);
    let completed = 0;
    const report = () => onProgress?.(++completed, near.length);
    await Promise.all(near.map((map) => patiently(loadTiles(map)).finally(report)));
    if (!nodes) return;
    for (const { map, records } of zones) for (const record of records) nodes.build(record, map);
    const fromGoal = distancesFrom(maps, getGoal?.());
    const distanceTo = ({ map }: Zone) => fromGoal.get(map) ?? 0;
    inBackground(loadInTurn(zones.sort((a, b) => distanceTo(a) - distanceTo(b))));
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

/** What does not come is asked for again as soon as the player should see it. */
const patiently = (loading: Promise<unknown>): Promise<unknown> =>
  loading.catch((error: unknown) => console.warn('Pictures of the map come later:', error));

/** One zone after another, so that the first are complete soon. */
async function loadInTurn(zones: readonly Zone[]): Promise<void> {
  for (const { map } of zones) await patiently(loadTiles(map));
  for (const { map, records } of zones) {
    const parts = records.map(({ entity }) => entity);
    await patiently(loadAll(map, parts));
  }
}
