import type { World } from '../../entities/World';
import { type DragData, DragHandler } from '../drag/DragHandler';
import { EntityTaskSystem } from './EntityTaskSystem';

export interface EntityTaskDragHandlerOptions {
  world: World;
  entityTaskSystem: EntityTaskSystem;
}

/** Hands in an entity that is dropped on a delivery. */
export class EntityTaskDragHandler extends DragHandler {
  readonly #world: World;
  readonly #entityTaskSystem: EntityTaskSystem;

  constructor({ world, entityTaskSystem }: EntityTaskDragHandlerOptions) {
    super();
    this.#world = world;
    this.#entityTaskSystem = entityTaskSystem;
  }

  override onDrop({ grid, cell, entity, startCell }: DragData): boolean {
    const target = cell?.getEntity(entity.layer) ?? null;
    if (!target || !this.#entityTaskSystem.canAddTaskPart(target, entity)) return false;
    this.#world.setState(EntityTaskSystem.STATE_DO_ADD_TASK_PART, { grid, target, cell: startCell, entity });
    return true;
  }
}
