import { documents } from '#content/maps/documents';
import type { MapObject, ZoneMap } from '#content/maps/MapDocuments';
import { entitiesBelow } from '#game/house/world/entities';

const isMap = (document: object): document is ZoneMap => 'layers' in document;

/** What the map has, and in which zones: "gate 2" for a look of the gate, "gate mirta" for the place where she stands beside it. */
export const onMap = new Map<string, Set<string>>();

/** The places among them. */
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

/** Where a point lies in its zone, with y upwards, and the size of what is around it. */
export function placeOf(name: string): { x: number; y: number; width: number; height: number } {
  const point = points.get(name);
  if (!point) throw new Error(`Not on the map: ${name}`);
  const { x, y, width, height } = point;
  return { x: x - y, y: -(x + y) / 2, width, height };
}
