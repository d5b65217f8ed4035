import type { ICondition } from './ICondition';

/** Whether the player sees no window, and none waits to be seen. */
export class NoWindowCondition implements ICondition {
  constructor(private readonly windowManager: { getWindowCount(): number }) {}

  check(): boolean {
    return this.windowManager.getWindowCount() === 0;
  }
}
