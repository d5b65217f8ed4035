import type { ActionCondition } from '../conditions/ICondition';
import { Action } from './Action';
import type { ActionCaller } from './ActionCaller';

export interface ConditionalActionOptions {
  readonly condition: ActionCondition;
  readonly caller: ActionCaller<{ true: object; false: object }>;
  /** All other options are passed on. */
  readonly [option: string]: unknown;
}

/** Runs one of two actions, depending on a condition. */
export class ConditionalAction extends Action {
  readonly #options: ConditionalActionOptions;

  constructor(options: ConditionalActionOptions) {
    super();
    this.#options = options;
  }

  override async run(): Promise<void> {
    const { caller, condition, ...options } = this.#options;
    await Promise.resolve();
    const isTrue = await condition.check();
    await caller.run(isTrue ? 'true' : 'false', options);
  }
}
