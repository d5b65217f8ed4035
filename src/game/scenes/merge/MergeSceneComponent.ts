import { Inject } from '#core/di/Inject';
import type { PresenterManager } from '#framework/presenters/PresenterManager';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';

declare module '#core/di/Services' {
  interface Services {
    MergeScenePresenterManager: PresenterManager;
  }
}

/** The board. */
export class MergeSceneComponent extends PresenterSceneComponent {
  protected get presenterManager() {
    return Inject(this, 'MergeScenePresenterManager');
  }
}
