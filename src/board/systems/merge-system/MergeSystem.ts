import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import type { Grid } from '../../entities/Grid';
import type { Spot } from '../../entities/Spot';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { NeighborRetriever } from '../../retrievers/NeighborRetriever';
import { pickEmptyCell } from '../../retrievers/pickEmptyCell';
import { DestroySystem } from '../DestroySystem';
import type { EntitySystem } from '../EntitySystem';
import { PipelineProcessSystem } from '../System';
import type { MergeStrategy } from './MergeStrategy';

/** A is the dragged item, B the one that it is dropped on. */
export interface MergeRequest {
  grid: Grid;
  cellA: Cell;
  entityA: Entity;
  cellB: Cell;
  entityB: Entity;
}

/** The new item with the two that were merged. `neighbors` are the cells around it. */
export interface MergeRecord extends Spot {
  mergedCells: readonly [Cell, Cell];
  mergedEntities: readonly [Entity, Entity];
  neighbors: Cell[][];
}

export interface MergeSystemOptions {
  world: World;
  entitySystem: EntitySystem;
  strategy: MergeStrategy;
}

/** Merges two items into a new one. */
export class MergeSystem extends PipelineProcessSystem {
  static readonly STATE_DO_MERGE = setState<MergeRequest>(Symbol('MergeSystem.STATE_DO_MERGE'));
  static readonly STATE_MERGE = setState<MergeRecord>(Symbol('MergeSystem.STATE_MERGE'));

  readonly #entitySystem: EntitySystem;
  readonly #strategy: MergeStrategy;
  #next: MergeRequest | null = null;

  constructor({ world, entitySystem, strategy }: MergeSystemOptions) {
    super({ world });
    this.#entitySystem = entitySystem;
    this.#strategy = strategy;
  }

  canMerge(entityA: Entity, entityB: Entity): boolean {
    return this.#strategy.canMerge(entityA, entityB);
  }

  /** Merges in the next pass, for systems that are called after this one. */
  mergeNext(request: MergeRequest): void {
    this.#next = request;
  }

  override process(): boolean {
    const request = this.#next ?? this.world.getState(MergeSystem.STATE_DO_MERGE)?.data;
    this.#next = null;
    if (request && this.canMerge(request.entityA, request.entityB)) this.#merge(request);
    return false;
  }

  #merge(request: MergeRequest): void {
    const { grid, cellA, entityA, cellB, entityB } = request;
    const entity = this.#createResult(request);
    const cell = this.#strategy.getMergeCell(cellA, entityA, cellB, entityB) ?? cellB;
    cellA.setEntity(null);
    cellB.setEntity(null);
    cell.setEntity(entity);
    this.world.setState(MergeSystem.STATE_MERGE, {
      grid,
      cell,
      entity,
      mergedCells: [cellA, cellB],
      mergedEntities: [entityA, entityB],
      neighbors: new NeighborRetriever({ chunk: [cell] }).retrieve(grid),
    });
    this.world.pushState(DestroySystem.STATE_DESTROY, [
      { grid, cell: cellA, entity: entityA },
      { grid, cell: cellB, entity: entityB },
    ]);
  }

  #createResult({ grid, cellA, entityA, entityB }: MergeRequest): Entity {
    try {
      return this.#entitySystem.createEntity(this.#strategy.getMergeEntity(entityA, entityB));
    } catch (error) {
      // The dropped item is in no cell any more. Put it back, or it would be lost.
      const home = cellA.isEmpty ? cellA : pickEmptyCell(grid);
      home?.setEntity(entityA);
      throw error;
    }
  }
}
