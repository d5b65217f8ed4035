import { LimitEmitComponent } from '../../components/LimitEmitComponent';
import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';

/** Decides which items can be merged, what the result is, and where it lies. */
export interface MergeStrategy {
  canMerge(entityA: Entity, entityB: Entity): boolean;
  /** Returns the cell of the result, or null to leave it to the next strategy. */
  getMergeCell(cellA: Cell, entityA: Entity, cellB: Cell, entityB: Entity): Cell | null;
  /** Returns the type of the result, or an empty text to leave it to the next strategy. */
  getMergeEntity(entityA: Entity, entityB: Entity): string;
}

/** Merges two items of the same type into the type that their "merge" component names. */
export class SimpleMergeStrategy implements MergeStrategy {
  canMerge(entityA: Entity, entityB: Entity): boolean {
    return (
      entityA !== entityB &&
      entityA.type === entityB.type &&
      entityA.hasEnabledComponent('merge') &&
      entityB.hasEnabledComponent('merge')
    );
  }

  /** The result lies where the dragged item was dropped. */
  getMergeCell(_cellA: Cell, _entityA: Entity, cellB: Cell): Cell {
    return cellB;
  }

  getMergeEntity(entityA: Entity): string {
    return entityA.getEnabledComponent('merge')?.entityType ?? '';
  }
}

/** Forbids merging generators with "preventMergeOnEmit" that have already emitted. */
export class PreventMergeOnEmitStrategy extends SimpleMergeStrategy {
  override canMerge(entityA: Entity, entityB: Entity): boolean {
    return !hasEmitted(entityA) && !hasEmitted(entityB);
  }
}

const hasEmitted = (entity: Entity): boolean =>
  entity.hasEnabledComponent('preventMergeOnEmit') &&
  (entity.getComponentByClass(LimitEmitComponent)?.currentEmitCount ?? 0) > 0;

/** Allows a merge if all its strategies do. The first strategy that returns a result decides it. */
export class CompositeMergeStrategy implements MergeStrategy {
  readonly #strategies: readonly MergeStrategy[];

  constructor(strategies: readonly MergeStrategy[]) {
    this.#strategies = strategies;
  }

  canMerge(entityA: Entity, entityB: Entity): boolean {
    return this.#strategies.every((strategy) => strategy.canMerge(entityA, entityB));
  }

  getMergeCell(cellA: Cell, entityA: Entity, cellB: Cell, entityB: Entity): Cell | null {
    for (const strategy of this.#strategies) {
      const cell = strategy.getMergeCell(cellA, entityA, cellB, entityB);
      if (cell) return cell;
    }
    return null;
  }

  getMergeEntity(entityA: Entity, entityB: Entity): string {
    for (const strategy of this.#strategies) {
      const type = strategy.getMergeEntity(entityA, entityB);
      if (type) return type;
    }
    return '';
  }
}
