import type { Spot } from '../../entities/Spot';
import type { PushedStateName } from '../../entities/State';
import { RemoveSystem } from '../RemoveSystem';
import { PipelineProcessSystem } from '../System';

/** Removes entities from the board. Each subclass has its own rule. */
export abstract class RemovalSystem extends PipelineProcessSystem {
  /** Returns whether any entity was removed. Skips those that another system has already removed in this pass. */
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
