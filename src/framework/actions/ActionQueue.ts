import type { IGetter } from '#core/getters/IGetter';
import type { ActionCondition } from '../conditions/ICondition';
import { Action } from './Action';
import type { ReadyAction } from './ActionNames';

export interface ActionQueueOptions {
  /** Runs the queued actions of the current scene, one at a time. */
  readonly actionQueuePresenter: IGetter<{ add(action: ReadyAction): unknown }>;
  readonly actionQueue: readonly { readonly action: ReadyAction; readonly condition?: ActionCondition }[];
  readonly actionLimit?: number;
}

/** Queues the first actions whose conditions hold, up to a limit. */
export class ActionQueue extends Action {
  constructor(private readonly options: ActionQueueOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { actionQueuePresenter, actionQueue, actionLimit = Infinity } = this.options;
    const presenter = actionQueuePresenter.get();
    let count = 0;
    for (const { action, condition } of actionQueue) {
      // All conditions are checked, also beyond the limit, since a check may reset a flag.
      const holds = !condition || (await condition.check());
      if (!holds || count >= actionLimit) continue;
      count++;
      presenter.add(action);
    }
  }
}
