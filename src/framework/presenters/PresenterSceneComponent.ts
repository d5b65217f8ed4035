import { SceneComponent, type SceneOptions } from '../scenes/SceneComponent';
import type { PresenterManager } from './PresenterManager';

/** A scene that passes its life cycle on to its presenters. */
export abstract class PresenterSceneComponent extends SceneComponent {
  /** Created anew each time the scene opens. */
  protected abstract readonly presenterManager: PresenterManager;

  getPresenterManager(): PresenterManager {
    return this.presenterManager;
  }

  override init({ presenters }: SceneOptions = {}): Promise<void> {
    return this.presenterManager.init(presenters);
  }

  override run(): Promise<void> {
    return this.presenterManager.run();
  }

  override async release(): Promise<void> {
    this.presenterManager.release();
  }
}
