import type { ActionCaller } from './ActionCaller';

export interface ActionOptions {
  /** Runs other actions that follow from events within this one. */
  readonly caller?: ActionCaller | null;
}

/** Something that the game does, built anew for each run. Options of the call override those of the table. */
export class Action {
  protected readonly caller: ActionCaller | null;

  constructor({ caller = null }: ActionOptions = {}) {
    this.caller = caller;
  }

  async run(): Promise<unknown> {
    return undefined;
  }
}
