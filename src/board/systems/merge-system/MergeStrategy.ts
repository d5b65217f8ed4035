import { LimitEmitComponent } from '../../components/LimitEmitComponent';
import type { Entity } from '../../entities/Entity';

/** Says which two items merge, and into what. */
export interface MergeStrategy {
  canMerge(entityA: Entity, entityB: Entity): boolean;
  /** The type of the result; empty when this strategy names none. */
  getMergeEntity(entityA: Entity, entityB: Entity): string;
}

/** Two equal items become the one that their "merge" component names. */
export class SimpleMergeStrategy implements MergeStrategy {
  canMerge(entityA: Entity, entityB: Entity): boolean {
    return (
      entityA !== entityB &&
      entityA.type === entityB.type &&
      entityA.hasEnabledComponent('merge') &&
      entityB.hasEnabledComponent('merge')
    );
  }

  getMergeEntity(entityA: Entity): string {
    return entityA.getEnabledComponent('merge')?.entityType ?? '';
  }
}

/** A generator that is marked so no longer merges once it has given something. */
export class PreventMergeOnEmitStrategy extends SimpleMergeStrategy {
  override canMerge(entityA: Entity, entityB: Entity): boolean {
    return !hasEmitted(entityA) && !hasEmitted(entityB);
  }
}

const hasEmitted = (entity: Entity): boolean =>
  entity.hasEnabledComponent('preventMergeOnEmit') &&
  (entity.getComponentByClass(LimitEmitComponent)?.currentEmitCount ?? 0) > 0;

/** All must agree; the first that names a result decides it. */
export class CompositeMergeStrategy implements MergeStrategy {
  readonly #strategies: readonly MergeStrategy[];

  constructor(strategies: readonly MergeStrategy[]) {
    this.#strategies = strategies;
  }

  canMerge(entityA: Entity, entityB: Entity): boolean {
    return this.#strategies.every((strategy) => strategy.canMerge(entityA, entityB));
  }

  getMergeEntity(entityA: Entity, entityB: Entity): string {
    for (const strategy of this.#strategies) {
      const type = strategy.getMergeEntity(entityA, entityB);
      if (type) return type;
    }
    return '';
  }
}
