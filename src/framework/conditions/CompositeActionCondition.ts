import type { ActionCondition } from './ICondition';

/** Holds when all of its conditions do, asked one after another up to the first that does not; never without any. */
export class CompositeActionCondition implements ActionCondition {
  constructor(private readonly conditions: readonly ActionCondition[] = []) {}

  async check(): Promise<boolean> {
    for (const condition of this.conditions) if (!(await condition.check())) return false;
    return this.conditions.length > 0;
  }
}
