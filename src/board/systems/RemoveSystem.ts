import type { Entity } from '../entities/Entity';
import type { Spot } from '../entities/Spot';
import { pushedState, setState } from '../entities/State';
import { PipelineProcessSystem } from './System';

export interface ExplodeRecord extends Omit<Spot, 'grid'> {
  /** Whether the explosion takes the entity off the board. */
  remove?: boolean;
}

/** Without a cell, something else has taken its place already. */
export interface RemovedEntity extends Partial<Spot> {
  entity: Entity;
}

/** Takes exploded entities off the grid. `STATE` tells of every entity that any system removed from it. */
export class RemoveSystem extends PipelineProcessSystem {
  static readonly STATE = pushedState<RemovedEntity>(Symbol('RemoveSystem.STATE'));
  /** Set by the explosion rules: groups of what explodes together. */
  static readonly STATE_EXPLODE = setState<readonly (readonly ExplodeRecord[])[]>('explode');

  override process(): boolean {
    const groups = this.world.getState(RemoveSystem.STATE_EXPLODE)?.data ?? [];
    for (const { cell, entity, remove } of groups.flat()) {
      if (!remove) continue;
      const area = entity.getEnabledComponent('size')?.area ?? [cell];
      for (const covered of area) covered.setEntity(null, entity.layer);
      this.world.pushState(RemoveSystem.STATE, { cell, entity });
    }
    return false;
  }
}
