import { DI } from '#core/di/DI';
import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import { Action, type ActionOptions } from './Action';
import type { ActionManager } from './ActionManager';

export interface ProxyActionOptions extends ActionOptions {
  readonly actionManager: ActionManager;
  readonly action: string;
  /** Override the other options. */
  readonly actionOptions?: object;
  /** All other options are passed on. */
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

/** For tables: runs the action of that name. `actionOptions` override the options of the call. */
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
