import { bundles } from '#engine/assets/bundles';
import { readyMadeOf } from '../states/readyMadeOf';
import type { Entity } from './entities';
import type { TiledMap } from './TiledMap';

/** Loads what a part of the map shows: its tiles, or the prefab that stands in its place. */
export async function loadNeeds(entity: Entity, map: TiledMap): Promise<void> {
  if (entity.type === 'tilelayer') {
    const gids = new Set(entity.data);
    gids.delete(0);
    await Promise.all([...gids].map((gid) => map.loadTile(gid)));
    return;
  }
  if (entity.type !== '') return;
  if (entity.gid !== undefined) return map.loadTile(entity.gid);
  const prefab = entity.class === 'Prefab' && readyMadeOf(entity);
  if (!prefab) return;
  const meta = await bundles.open('meta');
  await meta.load(`objects/${prefab}`, 'prefab');
}
