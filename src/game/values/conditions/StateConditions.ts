import type { Entity } from '#board/entities/Entity';
import type { State } from '#board/entities/State';
import type { ICondition } from '#framework/conditions/ICondition';

/** Whether what a world state tells is of the kind looked for; of a list, one record is enough. */
export abstract class StateCondition<Item extends object> implements ICondition<State<Item | Item[]>> {
  check({ data }: State<Item | Item[]>): boolean {
    return Array.isArray(data) ? data.some((item) => this.test(item)) : this.test(data);
  }

  protected abstract test(item: Item): boolean;
}

/** An emission that a certain component caused. */
export class EmitTriggerStateCondition extends StateCondition<{ trigger?: string }> {
  constructor(private readonly trigger: string) {
    super();
  }

  protected override test({ trigger }: { trigger?: string }): boolean {
    return trigger === this.trigger;
  }
}

/** The opening of a certain lock. */
export class LockTypeStateCondition extends StateCondition<{ lock?: { type: string } | null }> {
  constructor(private readonly type: string) {
    super();
  }

  protected override test({ lock }: { lock?: { type: string } | null }): boolean {
    return lock?.type === this.type;
  }
}

/** Something about a certain entity. */
export class EntityStateCondition extends StateCondition<{ entity?: Entity | null }> {
  constructor(private readonly condition: ICondition<Entity>) {
    super();
  }

  protected override test({ entity }: { entity?: Entity | null }): boolean {
    return entity != null && this.condition.check(entity);
  }
}
