import type { Entity } from '../entities/Entity';

export type NeighborKey =
  'explodeOnBlastNeighbor' | 'explodeOnCombinationNeighbor' | 'explodeOnExplodeNeighbor';

/** Says whether an explosion sets off an entity beside it; by default it does. */
export class AffectNeighborStrategy {
  /** `key` is the component of the neighbour that lets it react. */
  compare(_key: NeighborKey, _exploding: Entity, _neighbor: Entity): boolean {
    return true;
  }
}
