import { scenes } from '#engine/scenes/scenes';
import type { ICondition } from './ICondition';

export class CurrentSceneCondition implements ICondition {
  constructor(private readonly scene: string) {}

  check(): boolean {
    return scenes.current.name === this.scene;
  }
}

/** Whether the player sees no window, and none waits to be seen. */
export class NoWindowCondition implements ICondition {
  constructor(private readonly windowManager: { getWindowCount(): number }) {}

  check(): boolean {
    return this.windowManager.getWindowCount() === 0;
  }
}
