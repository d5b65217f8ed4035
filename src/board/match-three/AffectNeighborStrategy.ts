import type { Entity } from '../entities/Entity';

export type NeighborKey =
  'explodeOnBlastNeighbor' | 'explodeOnCombinationNeighbor' | 'explodeOnExplodeNeighbor';

/** Decides whether an explosion makes an entity in a neighbouring cell explode. By default it does. */
export class AffectNeighborStrategy {
  /** `key` is the component by which the neighbour reacts to explosions. */
  compare(_key: NeighborKey, _exploding: Entity, _neighbor: Entity): boolean {
    return true;
  }
}
