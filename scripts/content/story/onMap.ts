import { documents } from '#content/maps/documents';
import type { MapObject, ZoneMap } from '#content/maps/MapDocuments';
import { entitiesBelow } from '#game/house/world/entities';

const isMap = (document: object): document is ZoneMap => 'layers' in document;

/**
 * The names on the map, with the zones that contain them: "gate 2" for the second look of the gate, and "gate mirta"
 * for Mirta's place beside it.
 */
export const onMap = new Map<string, Set<string>>();

/** The names that are points. */
const points = new Map<string, MapObject>();

for (const [zone, map] of Object.entries(documents)) {
  if (!isMap(map)) continue;
  for (const { entity } of entitiesBelow(map, () => true)) {
    const { id, state, target } = entity.properties ?? {};
    const name = `${id} ${target ?? state}`;
    onMap.set(name, (onMap.get(name) ?? new Set()).add(zone));
    if (entity.type === '' && target) points.set(name, entity);
  }
}

/** Returns the position of a point in its zone, where y points up, and the size of the object around it. */
export function placeOf(name: string): { x: number; y: number; width: number; height: number } {
  const point = points.get(name);
  if (!point) throw new Error(`Not on the map: ${name}`);
  const { x, y, width, height } = point;
  return { x: x - y, y: -(x + y) / 2, width, height };
}
