import type { Vec2 } from '#engine/geometry';
import { screen } from '#engine/screen';
import type { MapTarget } from '../modules/ObjectMetaModule';
import { entitiesBelow } from './entities';
import type { TiledMap } from './TiledMap';

/** Returns the position of a place in the world. */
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
 * Returns how far each zone is from the part of the map that is visible around a place, in units of the map. A zone
 * with 0 or less is visible. Without a place, all zones are.
 */
export function distancesFrom(
  maps: readonly TiledMap[],
  place: MapTarget | undefined,
): ReadonlyMap<TiledMap, number> {
  const eye = place && find(maps, place);
  if (!eye) return new Map();
  // At the usual zoom, the player sees this much to each side.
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
