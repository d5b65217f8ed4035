import { ChangeEntityComponent } from '../../components/ChangeEntityComponents';
import type { Cell } from '../../entities/Cell';
import { type Entity, LAYER_DEFAULT } from '../../entities/Entity';
import { pushedState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface ChangeEntityStrategy {
  /** Returns the entity that replaces this one, or null when it stays. */
  getEntityForChange(cell: Cell, entity: Entity): Entity | null;
}

export interface ChangeEntityRecord {
  cell: Cell;
  entity: Entity;
  prevEntity: Entity;
  trigger: 'changeEntity';
}

export interface ChangeEntitySystemOptions {
  world: World;
  strategy: ChangeEntityStrategy;
  triggerStates?: readonly StateName[];
}

/** Replaces entities that are of no more use because something outside the board has changed. */
export class ChangeEntitySystem extends PipelineProcessSystem {
  static readonly STATE_CHANGE_ENTITY = pushedState<ChangeEntityRecord>('changeEntity');

  readonly #strategy: ChangeEntityStrategy;
  readonly #triggerStates: readonly StateName[];

  constructor({ world, strategy, triggerStates = [] }: ChangeEntitySystemOptions) {
    super({ world });
    this.#strategy = strategy;
    this.#triggerStates = triggerStates;
  }

  override process(): boolean {
    if (!this.world.hasState(this.#triggerStates)) return false;
    for (const [prevEntity, cell] of this.#findChangeable()) {
      const entity = this.#strategy.getEntityForChange(cell, prevEntity);
      if (!entity) continue;
      cell.setEntity(entity);
      this.world.pushState(ChangeEntitySystem.STATE_CHANGE_ENTITY, {
        cell,
        entity,
        prevEntity,
        trigger: 'changeEntity',
      });
    }
    return false;
  }

  /** Returns the entities with a change component, each with the first of its cells. */
  #findChangeable(): Map<Entity, Cell> {
    const found = new Map<Entity, Cell>();
    for (const grid of this.world.grids)
      grid.forEachEntities((entity, cell) => {
        if (entity.layer !== LAYER_DEFAULT || found.has(entity)) return;
        if (entity.getEnabledComponentByClass(ChangeEntityComponent)) found.set(entity, cell);
      });
    return found;
  }
}
