import { DI } from '#core/di/DI';
import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import { Action, type ActionOptions } from './Action';
import type { ActionManager } from './ActionManager';

export interface ProxyActionOptions extends ActionOptions {
  readonly actionManager: ActionManager;
  readonly action: string;
  /** Win over the other options. */
  readonly actionOptions?: object;
  /** Everything else is handed on. */
  readonly [option: string]: unknown;
}

declare module '#core/di/Services' {
  interface Services {
    ProxyAction: ProxyAction;
  }
  interface DerivableOptions {
    ProxyAction: ProxyActionOptions;
  }
}

/** In a table: the action of that name, with options that win over those it is run with. */
export const proxy = (action: string, actionOptions?: object): InstanceBuilderDI<Action> =>
  DI.from('ProxyAction', { action, actionOptions });

/** Runs another action by name. */
export class ProxyAction extends Action {
  readonly #options: ProxyActionOptions;

  constructor(options: ProxyActionOptions) {
    super(options);
    this.#options = options;
  }

  override run(): Promise<void> {
    const { actionManager, action, caller: _, actionOptions, ...options } = this.#options;
    return actionManager.run(action, { ...options, ...actionOptions });
  }
}
