import type { ICondition } from '#framework/conditions/ICondition';
import type { WindowManager } from '#framework/ui/windows/WindowManager';

export interface WindowActionConditionOptions {
  readonly windowManager: Pick<WindowManager, 'getCurrentWindow'>;
  /** Without it, the condition always holds. */
  readonly hasCurrentWindow?: boolean;
}

/** Whether there is an open window, or none. */
export class WindowActionCondition implements ICondition {
  constructor(private readonly options: WindowActionConditionOptions) {}

  check(): boolean {
    const { windowManager, hasCurrentWindow } = this.options;
    return hasCurrentWindow === undefined || hasCurrentWindow === Boolean(windowManager.getCurrentWindow());
  }
}
