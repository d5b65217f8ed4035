import type { Spot } from '../../entities/Spot';
import type { PushedStateName } from '../../entities/State';
import { RemoveSystem } from '../RemoveSystem';
import { PipelineProcessSystem } from '../System';

/** Takes entities off the board by a rule of its own. */
export abstract class RemovalSystem extends PipelineProcessSystem {
  /** True when anything left the board. What another rule of the pass has already removed does not go twice. */
  protected remove(spots: readonly Readonly<Spot>[], ownState?: PushedStateName<Spot>): boolean {
    let isRemoved = false;
    for (const { grid, cell, entity } of spots) {
      if (cell.getEntity(entity.layer) !== entity) continue;
      cell.setEntity(null, entity.layer);
      if (ownState) this.world.pushState(ownState, { grid, cell, entity });
      this.world.pushState(RemoveSystem.STATE, { grid, cell, entity });
      isRemoved = true;
    }
    return isRemoved;
  }
}
