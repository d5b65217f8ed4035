import type { MapLayer, MapObject, ZoneEntry, ZoneMap } from '#content/maps/MapDocuments';

/** A part of the map that can be accepted or refused, and becomes a node. */
export type Entity = ZoneMap | MapLayer | MapObject;

export interface EntityRecord {
  readonly entity: Entity;
  /** What it lies in; the zone itself lies in nothing. */
  readonly parent?: Entity;
  /** Its place in the parent's list. */
  readonly index: number;
}

export type Accepts = (entity: Entity | ZoneEntry) => boolean;

function childrenOf(entity: Entity): readonly Entity[] {
  if ('layers' in entity) return entity.layers;
  return 'objects' in entity ? entity.objects : [];
}

/**
 * All accepted parts below another one, parents before their children. Refused parts are skipped with
 * everything in them.
 */
export function* entitiesBelow(parent: Entity, accepts: Accepts): Generator<EntityRecord> {
  for (const [index, entity] of childrenOf(parent).entries()) {
    if (!accepts(entity)) continue;
    yield { entity, parent, index };
    yield* entitiesBelow(entity, accepts);
  }
}
