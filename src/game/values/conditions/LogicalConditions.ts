import type { ICondition } from '#framework/conditions/ICondition';

/** True if all conditions are true. They are checked in their order, up to the first one that is false. */
export class CompositeCondition<Argument = unknown> implements ICondition<Argument> {
  constructor(private readonly conditions: readonly ICondition<Argument>[]) {}

  check(argument?: Argument): boolean {
    return this.conditions.every((condition) => condition.check(argument));
  }
}

export class InverseCondition implements ICondition {
  constructor(private readonly condition: ICondition) {}

  check(): boolean {
    return !this.condition.check();
  }
}

export class ValueCondition implements ICondition {
  constructor(private readonly value: boolean) {}

  check(): boolean {
    return this.value;
  }
}
