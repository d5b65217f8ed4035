import type { ICondition } from './ICondition';

/** Whether no window is open or waits to open. */
export class NoWindowCondition implements ICondition {
  constructor(private readonly windowManager: { getWindowCount(): number }) {}

  check(): boolean {
    return this.windowManager.getWindowCount() === 0;
  }
}
