import type { ICondition } from '#framework/conditions/ICondition';
import type { WindowManager } from '#framework/ui/windows/WindowManager';

export interface WindowActionConditionOptions {
  readonly windowManager: Pick<WindowManager, 'getCurrentWindow'>;
  /** Without this option, the condition is always true. */
  readonly hasCurrentWindow?: boolean;
}

/** Whether a window is open or, with `false`, whether none is. */
export class WindowActionCondition implements ICondition {
  constructor(private readonly options: WindowActionConditionOptions) {}

  check(): boolean {
    const { windowManager, hasCurrentWindow } = this.options;
    return hasCurrentWindow === undefined || hasCurrentWindow === Boolean(windowManager.getCurrentWindow());
  }
}
