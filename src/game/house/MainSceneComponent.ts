import { Inject } from '#core/di/Inject';
import type { Action } from '#framework/actions/Action';
import { inBackground } from '#framework/inBackground';
import type { PresenterManager } from '#framework/presenters/PresenterManager';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';
import type { SceneOptions } from '#framework/scenes/SceneComponent';

declare module '#core/di/Services' {
  interface Services {
    MainScenePresenterManager: PresenterManager;
    StartGameAction: Action;
  }
}

/** The scene of the map. Its presenters begin as soon as it is loaded, while the curtain still covers it. */
export class MainSceneComponent extends PresenterSceneComponent {
  protected get presenterManager() {
    return Inject(this, 'MainScenePresenterManager');
  }

  override async init(options?: SceneOptions): Promise<void> {
    await super.init(options);
    inBackground(Inject(this, 'StartGameAction').run());
  }
}
