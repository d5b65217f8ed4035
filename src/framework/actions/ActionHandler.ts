import type { ActionManager } from './ActionManager';
import type { ReadyAction } from './ActionNames';

/** Does something, and does not report the result. */
export interface Handler {
  handle(): void;
}

export interface ActionHandlerOptions {
  readonly actionManager: ActionManager;
  readonly action: ReadyAction;
}

export class ActionHandler implements Handler {
  constructor(private readonly options: ActionHandlerOptions) {}

  handle(): void {
    const { actionManager, action } = this.options;
    // The manager has already announced the error.
    actionManager.run(action).catch(() => {});
  }
}

/** Does nothing. */
export class MockHandler implements Handler {
  handle(): void {}
}
