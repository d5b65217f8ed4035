import type { WorldMap, ZoneEntry, ZoneMap } from '#content/maps/MapDocuments';
import { Shared } from '#engine/assets/Shared';
import type { Progress } from '#engine/scenes/bundlePort';
import type { MapLoader } from './BundleResourceLoader';
import { entitiesBelow, type Accepts, type EntityRecord } from './entities';
import { loadNeeds } from './loadNeeds';
import type { StateEntityResolver } from './StateEntityResolver';
import { TiledMap } from './TiledMap';
import type { WorldNodes } from './WorldNodes';

export interface TiledWorldOptions {
  readonly loader: MapLoader;
  readonly resolver: StateEntityResolver;
  /** Without it the world is only loaded, so that it can be built at once later. */
  readonly nodes?: WorldNodes;
}

/** The whole place: which zones and things the player's progress needs, and how they come. Nothing is ever removed. */
export class TiledWorld {
  readonly #options: TiledWorldOptions;
  #world: WorldMap | null = null;
  #maps = new Shared<TiledMap>();

  constructor(options: TiledWorldOptions) {
    this.#options = options;
  }

  /** Reports every zone that is known, and again when its pictures are there. */
  async load(onProgress?: Progress): Promise<void> {
    this.#maps = new Shared();
    this.#world = await this.#options.loader.loadDocument<WorldMap>('world');
    await this.update(onProgress);
  }

  /**
   * Adds what has become needed. All zones are asked for at once and built in their order. If one cannot be loaded, the
   * others are built, and the next update tries again.
   */
  async update(onProgress?: Progress): Promise<void> {
    const accepts = this.#options.resolver.resolve();
    const entries = this.#world?.maps.filter(accepts) ?? [];
    let completed = 0;
    const report = () => onProgress?.(++completed, 2 * entries.length);
    const zones = await Promise.allSettled(entries.map((entry) => this.#prepare(entry, accepts, report)));
    for (const zone of zones)
      if (zone.status === 'fulfilled')
        for (const record of zone.value.records) this.#options.nodes?.build(record, zone.value.map);
    const failure = zones.find((zone) => zone.status === 'rejected');
    if (failure) throw failure.reason;
  }

  /** Loads all that is needed of a zone. */
  async #prepare(
    entry: ZoneEntry,
    accepts: Accepts,
    report: () => void,
  ): Promise<{ map: TiledMap; records: EntityRecord[] }> {
    const map = await this.#maps.get(entry.fileName, () => this.#open(entry));
    report();
    const records = [{ entity: map.data, index: 0 }, ...entitiesBelow(map.data, accepts)];
    await Promise.all(records.map(({ entity }) => loadNeeds(entity, map)));
    report();
    return { map, records };
  }

  async #open(entry: ZoneEntry): Promise<TiledMap> {
    const { loader } = this.#options;
    return new TiledMap({ entry, loader, data: await loader.loadDocument<ZoneMap>(entry.fileName) });
  }
}
