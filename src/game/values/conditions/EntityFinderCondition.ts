import type { Entity } from '#board/entities/Entity';
import type { EntityQuery } from '#board/finders/EntityQuery';
import type { ICondition } from '#framework/conditions/ICondition';

export interface EntityTest {
  readonly query: EntityQuery;
  readonly expect: boolean;
}

/** Whether an entity matches some queries and others not. */
export class EntityFinderCondition implements ICondition<Entity> {
  constructor(
    private readonly entityFinder: {
      find(entities: readonly Entity[], query: EntityQuery): Entity | null;
    },
    private readonly tests: readonly EntityTest[],
  ) {}

  check(entity: Entity): boolean {
    return this.tests.every(
      ({ query, expect }) => (this.entityFinder.find([entity], query) !== null) === expect,
    );
  }
}
