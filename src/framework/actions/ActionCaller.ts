import type { ActionManager } from './ActionManager';

/**
 * A key, the action that runs for it, and its options, which those of the call override. Without an action
 * nothing runs.
 */
export type ActionCallerRow = readonly [key: string | symbol, action?: string | null, options?: object];

export interface ActionCallerOptions {
  readonly actionManager: ActionManager;
  readonly actions: readonly ActionCallerRow[];
}

declare module '#core/di/Services' {
  interface Services {
    ActionCaller: ActionCaller;
  }
  interface DerivableOptions {
    ActionCaller: ActionCallerOptions;
  }
}

/**
 * Maps events within an action to the actions that follow. If a key has several rows, the first one counts.
 */
export class ActionCaller {
  constructor(private readonly options: ActionCallerOptions) {}

  async run(key: string | symbol, options: object = {}): Promise<void> {
    const [, action, presets] = this.#find(key) ?? [];
    if (action) await this.options.actionManager.run(action, { ...presets, ...options });
  }

  has(key: string | symbol): boolean {
    return this.#find(key) !== undefined;
  }

  #find(key: string | symbol): ActionCallerRow | undefined {
    return this.options.actions.find(([known]) => known === key);
  }
}
