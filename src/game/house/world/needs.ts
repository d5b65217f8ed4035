import { bundles } from '#engine/assets/bundles';
import { whenSeen } from '#engine/assets/sheets';
import { readyMadeOf } from '../states/readyMadeOf';
import type { Entity } from './entities';
import type { TiledMap } from './TiledMap';

/** The path of the prefab that stands in the place of a part; null for anything else. */
function prefabOf(entity: Entity): string | null {
  if (entity.type !== '' || entity.gid !== undefined || entity.class !== 'Prefab') return null;
  const name = readyMadeOf(entity);
  return name && `objects/${name}`;
}

/** Gets all that a part of the map is built of. Its pictures show themselves when they have come. */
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

/** Resolves when all pictures have come that the zone's tiles show. */
export const loadTiles = (map: TiledMap): Promise<unknown> => Promise.all(map.textures.map(whenSeen));

/** Resolves when everything has come, also the later looks of things that are more than pictures. */
export async function loadAll(map: TiledMap, parts: readonly Entity[]): Promise<void> {
  const prefabs = parts.flatMap((part) => prefabOf(part) ?? []);
  const load = async (path: string) => (await bundles.open('meta')).load(path, 'prefab');
  await Promise.all([loadTiles(map), ...prefabs.map(load)]);
}
