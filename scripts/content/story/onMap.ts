import { documents } from '#content/maps/documents';
import type { ZoneMap } from '#content/maps/MapDocuments';
import { entitiesBelow } from '#game/house/world/entities';

const isMap = (document: object): document is ZoneMap => 'layers' in document;

/** What the map has, and in which zones: "gate 2" for a look of the gate, "gate mirta" for the place where she stands beside it. */
export const onMap: ReadonlyMap<string, ReadonlySet<string>> = (() => {
  const found = new Map<string, Set<string>>();
  for (const [zone, map] of Object.entries(documents)) {
    if (!isMap(map)) continue;
    for (const { entity } of entitiesBelow(map, () => true)) {
      const { id, state, target } = entity.properties ?? {};
      const name = `${id} ${target ?? state}`;
      found.set(name, (found.get(name) ?? new Set()).add(zone));
    }
  }
  return found;
})();
