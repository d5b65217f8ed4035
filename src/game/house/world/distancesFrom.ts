import type { Vec2 } from '#engine/geometry';
import { screen } from '#engine/screen';
import type { MapTarget } from '../modules/ObjectMetaModule';
import { entitiesBelow } from './entities';
import type { TiledMap } from './TiledMap';

/** Where a place of the map lies in the world. */
function find(maps: readonly TiledMap[], { path, target }: MapTarget): Vec2 | null {
  for (const map of maps)
    for (const { entity } of entitiesBelow(map.data, () => true)) {
      if (entity.class !== 'Point' || !('point' in entity)) continue;
      const { id, target: name } = entity.properties ?? {};
      if (id !== path || name !== target) continue;
      const { x, y } = map.isometricPosition(entity);
      return { x: map.position.x + x, y: map.position.y + y };
    }
  return null;
}

/**
 * How far each zone is from what the player sees from a place, in units of the map; 0 or less is in sight. Without the
 * place, everything is.
 */
export function distancesFrom(
  maps: readonly TiledMap[],
  place: MapTarget | undefined,
): ReadonlyMap<TiledMap, number> {
  const eye = place && find(maps, place);
  if (!eye) return new Map();
  // The usual zoom shows as much to each side.
  const { width, height } = screen.visible;
  return new Map(
    maps.map((map) => {
      const { position, contentSize } = map;
      const aside = Math.abs(position.x - eye.x) - contentSize.width / 2 - width;
      const away = Math.abs(position.y - eye.y) - contentSize.height / 2 - height;
      return [map, Math.max(aside, away)];
    }),
  );
}
