import { bundles } from '#engine/assets/bundles';
import { whenSeen } from '#engine/assets/sheets';
import { readyMadeOf } from '../states/readyMadeOf';
import type { Entity } from './entities';
import type { TiledMap } from './TiledMap';

/** Returns the path of the prefab for a part of the map, or `null` if the part has none. */
function prefabOf(entity: Entity): string | null {
  if (entity.type !== '' || entity.gid !== undefined || entity.class !== 'Prefab') return null;
  const name = readyMadeOf(entity);
  return name && `objects/${name}`;
}

/** Loads what is needed to build a part of the map. Its pictures may appear later. */
export async function prepareNeeds(entity: Entity, map: TiledMap): Promise<void> {
  if (entity.type === 'tilelayer') {
    const gids = new Set(entity.data);
    gids.delete(0);
    await Promise.all([...gids].map((gid) => map.loadTile(gid)));
    return;
  }
  if (entity.type !== '') return;
  if (entity.gid !== undefined) return map.loadTile(entity.gid);
  const prefab = prefabOf(entity);
  if (prefab) await (await bundles.open('meta')).prepare(prefab);
}

/** Resolves when all pictures of the zone's tiles are loaded. */
export const loadTiles = (map: TiledMap): Promise<unknown> => Promise.all(map.textures.map(whenSeen));

/** Resolves when everything is loaded, including the prefabs for later states of objects. */
export async function loadAll(map: TiledMap, parts: readonly Entity[]): Promise<void> {
  const prefabs = parts.flatMap((part) => prefabOf(part) ?? []);
  const load = async (path: string) => (await bundles.open('meta')).load(path, 'prefab');
  await Promise.all([loadTiles(map), ...prefabs.map(load)]);
}
