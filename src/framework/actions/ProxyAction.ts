import { DI } from '#core/di/DI';
import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import { Action } from './Action';
import type { ActionManager } from './ActionManager';
import type { ActionName, ActionNames } from './ActionNames';

export interface ProxyActionOptions {
  readonly actionManager: ActionManager;
  readonly action: ActionName;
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
export const proxy = <Name extends ActionName>(
  action: Name,
  actionOptions?: Partial<ActionNames[Name]>,
): InstanceBuilderDI<Action> => DI.from('ProxyAction', { action, actionOptions: actionOptions ?? {} });

/** Runs another action by name. */
export class ProxyAction extends Action {
  readonly #options: ProxyActionOptions;

  constructor(options: ProxyActionOptions) {
    super();
    this.#options = options;
  }

  override run(): Promise<void> {
    const { actionManager, action, actionOptions, caller: _, ...options } = this.#options;
    return actionManager.call(action, { ...options, ...actionOptions });
  }
}
