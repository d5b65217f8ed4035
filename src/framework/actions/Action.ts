import type { ActionCaller } from './ActionCaller';

export interface ActionOptions {
  /** Knows which actions follow from this one. */
  readonly caller?: ActionCaller | null;
}

/** One flow of the program, built for one run: the options of the run lie over those of the table. */
export class Action {
  protected readonly caller: ActionCaller | null;

  constructor({ caller = null }: ActionOptions = {}) {
    this.caller = caller;
  }

  async run(): Promise<unknown> {
    return undefined;
  }
}
