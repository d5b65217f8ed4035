import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import { MergeSystem } from '../merge-system/MergeSystem';
import { entitiesWith } from './entitiesWith';
import { RemovalSystem } from './RemovalSystem';

/** Removes entities next to a merge, such as boxes. */
export class RemoveOnMergeNeighborSystem extends RemovalSystem {
  static readonly STATE_REMOVE_ON_MERGE_NEIGHBOR = pushedState<Spot>(
    Symbol('RemoveOnMergeNeighborSystem.STATE_REMOVE_ON_MERGE_NEIGHBOR'),
  );

  override process(): boolean {
    const merge = this.world.getState(MergeSystem.STATE_MERGE)?.data;
    if (!merge) return false;
    return this.remove(
      entitiesWith('removeOnMergeNeighbor', merge.grid, merge.neighbors.flat()),
      RemoveOnMergeNeighborSystem.STATE_REMOVE_ON_MERGE_NEIGHBOR,
    );
  }
}
