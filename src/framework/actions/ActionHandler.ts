import type { ActionManager } from './ActionManager';

/** Lets something happen without knowing what. */
export interface Handler {
  handle(): void;
}

export interface ActionHandlerOptions {
  readonly actionManager: ActionManager;
  readonly action: string;
}

export class ActionHandler implements Handler {
  constructor(private readonly options: ActionHandlerOptions) {}

  handle(): void {
    const { actionManager, action } = this.options;
    // The manager has announced the error.
    actionManager.run(action).catch(() => {});
  }
}

/** Where nothing is to happen. */
export class MockHandler implements Handler {
  handle(): void {}
}
