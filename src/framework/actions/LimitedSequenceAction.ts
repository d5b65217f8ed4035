import type { ActionCondition } from '../conditions/ICondition';
import { Action } from './Action';

export interface LimitedSequenceActionOptions {
  readonly actionLimit: number;
  readonly config: readonly {
    readonly action: Action;
    readonly condition?: ActionCondition;
    /** No other action runs after this one. */
    readonly breakQueue?: boolean;
  }[];
}

/** Runs the first actions whose conditions hold, up to a limit. */
export class LimitedSequenceAction extends Action {
  constructor(private readonly options: LimitedSequenceActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    let left = this.options.actionLimit;
    for (const { action, condition, breakQueue } of this.options.config) {
      if (left <= 0) return;
      if (condition && !(await condition.check())) continue;
      left--;
      await action.run();
      if (breakQueue) return;
    }
  }
}
