import type { Entity } from '../entities/Entity';
import type { Spot } from '../entities/Spot';
import { pushedState, setState } from '../entities/State';
import { PipelineProcessSystem } from './System';

export interface ExplodeRecord extends Omit<Spot, 'grid'> {
  /** Whether the entity is removed from the board. */
  remove?: boolean;
}

/** Has no `cell` when another entity has replaced this one. */
export interface RemovedEntity extends Partial<Spot> {
  entity: Entity;
}

/** Removes exploded entities from the grid. `STATE` holds all entities that any system has removed. */
export class RemoveSystem extends PipelineProcessSystem {
  static readonly STATE = pushedState<RemovedEntity>(Symbol('RemoveSystem.STATE'));
  /** Set by `ExplodeSystem`: groups of entities that explode together. */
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
