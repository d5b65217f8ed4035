import type { ActionCondition } from '../conditions/ICondition';
import { Action, type ActionOptions } from './Action';

export interface ConditionalActionOptions extends ActionOptions {
  readonly condition: ActionCondition;
  /** All other options are passed on. */
  readonly [option: string]: unknown;
}

/** Runs one of two actions, depending on a condition. */
export class ConditionalAction extends Action {
  static readonly CALLER_TRUE = 'true';
  static readonly CALLER_FALSE = 'false';

  readonly #options: ConditionalActionOptions;

  constructor(options: ConditionalActionOptions) {
    super(options);
    this.#options = options;
  }

  override async run(): Promise<void> {
    const { caller: _, condition, ...options } = this.#options;
    await Promise.resolve();
    const isTrue = await condition.check();
    await this.caller?.run(isTrue ? ConditionalAction.CALLER_TRUE : ConditionalAction.CALLER_FALSE, options);
  }
}
