import { scenes } from '#engine/scenes/scenes';
import { LoadTask } from './LoadTask';

/** Loads all that a scene uses, without opening it. */
export class SceneLoadTask extends LoadTask<void> {
  constructor(
    private readonly scene: string,
    override isNeeded = false,
  ) {
    super();
  }

  override get description(): string {
    return `[scene] ${this.scene}`;
  }

  override load(): Promise<void> {
    const report = (completed: number, total: number) => this.processProgress(completed, total);
    return this.processLoading(scenes.preload(this.scene, report), () => undefined);
  }
}
