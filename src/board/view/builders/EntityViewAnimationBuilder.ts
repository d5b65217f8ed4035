import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Entity } from '../../entities/Entity';
import type { AnimationData, GameActionBuilder } from '../../systems/game-action/GameActionBuilder';
import { viewOf } from '../viewOf';
import type { EntityViewChange } from './entityViewChanges';

/** Changes the decorators of an item when its earlier animations have ended. */
function change(entity: Entity, changes: readonly EntityViewChange[]): readonly AnimationData[] {
  const view = viewOf(entity);
  if (!view) return [];
  return changes.map((apply) => ({
    target: entity,
    animation: new FunctionAnimation(() => apply(view, entity)),
  }));
}

/** Makes the same changes to all items of a state. */
export class EntityViewAnimationBuilder implements GameActionBuilder<{ entity: Entity }> {
  readonly #handlers: readonly EntityViewChange[];

  constructor({ handlers }: { handlers: readonly EntityViewChange[] }) {
    this.#handlers = handlers;
  }

  build = (records: readonly { entity: Entity }[]) => [
    records.flatMap(({ entity }) => change(entity, this.#handlers)),
  ];
}

/** Makes changes to locked items that depend on the type of the lock. */
export class LockEntityAnimationBuilder implements GameActionBuilder<{ entity: Entity }> {
  readonly #creators: Readonly<Partial<Record<string, readonly EntityViewChange[]>>>;

  constructor({ creators }: { creators: Readonly<Record<string, readonly EntityViewChange[]>> }) {
    this.#creators = creators;
  }

  /** Looks at the locks that the items have now: one of the records may have been opened in the same pass. */
  build = (records: readonly { entity: Entity }[]) =>
    records.map(({ entity }) => {
      const lock = entity.getComponent('lock');
      return change(entity, (lock && this.#creators[lock.type]) ?? []);
    });
}
