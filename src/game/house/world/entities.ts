import type { MapLayer, MapObject, ZoneEntry, ZoneMap } from '#content/maps/MapDocuments';

/** A part of the map that has a node of its own, if it is accepted. */
export type Entity = ZoneMap | MapLayer | MapObject;

export interface EntityRecord {
  readonly entity: Entity;
  /** The part that contains this one. A zone has no parent. */
  readonly parent?: Entity;
  /** The position in the parent's list. */
  readonly index: number;
}

export type Accepts = (entity: Entity | ZoneEntry) => boolean;

function childrenOf(entity: Entity): readonly Entity[] {
  if ('layers' in entity) return entity.layers;
  return 'objects' in entity ? entity.objects : [];
}

/** All accepted parts below another one, parents before their children. Everything inside a refused part is skipped. */
export function* entitiesBelow(parent: Entity, accepts: Accepts): Generator<EntityRecord> {
  for (const [index, entity] of childrenOf(parent).entries()) {
    if (!accepts(entity)) continue;
    yield { entity, parent, index };
    yield* entitiesBelow(entity, accepts);
  }
}
