import type { ActionManager } from './ActionManager';
import type { ReadyAction } from './ActionNames';

/** Does something, without telling the caller what. */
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
    // The manager has announced the error.
    actionManager.run(action).catch(() => {});
  }
}

/** Does nothing. */
export class MockHandler implements Handler {
  handle(): void {}
}
