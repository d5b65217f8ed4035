import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import type { EntityOptions } from '../../entities/EntityFactory';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { pickEmptyCell } from '../../retrievers/pickEmptyCell';
import type { EntitySystem } from '../EntitySystem';
import { PipelineProcessSystem } from '../System';

/** The storage: entities that the player has been given and that are not on the board yet. */
export interface EntityPool {
  /** Removes the next entity from the storage and returns it, or null when there is none. */
  pop(): { type: string; options?: EntityOptions } | null;
}

export interface EntityPoolSystemOptions {
  world: World;
  entitySystem: EntitySystem;
  entityPool: EntityPool;
}

/** Puts entities from the storage onto the board. */
export class EntityPoolSystem extends PipelineProcessSystem {
  static readonly STATE_DO_POP_ENTITY = setState<{ gridKey?: 'tiles' }>(
    Symbol('EntityPoolSystem.STATE_DO_POP_ENTITY'),
  );
  /** The entity and its cell. Both are missing when the board is full. */
  static readonly STATE_POP_ENTITY = setState<{ cell?: Cell; entity?: Entity }>(
    Symbol('EntityPoolSystem.STATE_POP_ENTITY'),
  );
  static readonly STATE_EMPTY_POOL = setState(Symbol('EntityPoolSystem.STATE_EMPTY_POOL'));

  readonly #entitySystem: EntitySystem;
  readonly #entityPool: EntityPool;

  constructor({ world, entitySystem, entityPool }: EntityPoolSystemOptions) {
    super({ world });
    this.#entitySystem = entitySystem;
    this.#entityPool = entityPool;
  }

  override process(): boolean {
    const gridKey = this.world.getState(EntityPoolSystem.STATE_DO_POP_ENTITY)?.data.gridKey;
    if (gridKey) this.#pop(gridKey);
    return false;
  }

  #pop(gridKey: 'tiles'): void {
    const grid = this.world.getEnabledComponent(gridKey)?.grid;
    const cell = grid && pickEmptyCell(grid);
    // Find the cell before taking the entity out, which would be lost otherwise.
    if (!cell) return this.world.setState(EntityPoolSystem.STATE_POP_ENTITY, {});
    const next = this.#entityPool.pop();
    if (!next) return this.world.setState(EntityPoolSystem.STATE_EMPTY_POOL, {});

    const entity = this.#entitySystem.createEntity(next.type, next.options);
    cell.setEntity(entity);
    this.world.setState(EntityPoolSystem.STATE_POP_ENTITY, { cell, entity });
  }
}

export class EntityPoolInputHandler extends InputHandler {
  static readonly INPUT_TYPE_POP_ENTITY = Symbol('EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY');

  override handle({ type, data }: Input, _prev: Input | null, world: World): boolean {
    if (type !== EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY) return false;
    world.setState(EntityPoolSystem.STATE_DO_POP_ENTITY, data);
    return true;
  }
}
