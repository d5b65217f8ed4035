import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import type { ChangeEntityStrategy } from '#board/systems/change-entity-system/ChangeEntitySystem';
import type { EntitySystem } from '#board/systems/EntitySystem';
import type { ItemCatalogue } from './itemFamilies';

/** Returns whether the player can complete a task of the story now. */
export type StoryTaskCheck = (id: number) => boolean;

/** Returns the type that replaces an item which the story no longer needs, or null. */
export const createReplacementGetter =
  (catalogue: ItemCatalogue, isStoryTaskReady: StoryTaskCheck) =>
  (type: string): string | null => {
    const change = catalogue[type]?.metaTaskChangeEntity;
    return change && isStoryTaskReady(change.taskId) ? change.entityKey : null;
  };

export interface ChangeMetaTaskGridEntityStrategyOptions {
  entitySystem: EntitySystem;
  isStoryTaskReady: StoryTaskCheck;
}

/** Replaces items on the board that the story no longer needs. */
export class ChangeMetaTaskGridEntityStrategy implements ChangeEntityStrategy {
  readonly #options: ChangeMetaTaskGridEntityStrategyOptions;

  constructor(options: ChangeMetaTaskGridEntityStrategyOptions) {
    this.#options = options;
  }

  getEntityForChange(_cell: Cell, entity: Entity): Entity | null {
    const { entitySystem, isStoryTaskReady } = this.#options;
    const change = entity.getComponent('metaTaskChangeEntity');
    return change && isStoryTaskReady(change.taskId) ? entitySystem.createEntity(change.entityKey) : null;
  }
}
