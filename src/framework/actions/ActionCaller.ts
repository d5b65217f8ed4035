import type { ActionManager } from './ActionManager';

/** The options are presets under those of the call. Without an action the key is known, but nothing runs. */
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

/** Tells an action which others follow from what may happen in it: the first row of a key counts. */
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
