import { Inject } from '#core/di/Inject';
import type { Action } from '#framework/actions/Action';
import type { PresenterManager } from '#framework/presenters/PresenterManager';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';
import { SceneChangeError } from '#framework/scenes/SceneChangeError';
import type { SceneOptions } from '#framework/scenes/SceneComponent';

declare module '#core/di/Services' {
  interface Services {
    StartScenePresenterManager: PresenterManager;
    StartAction: Action;
  }
}

/** Starts the game. The engine opens this scene first, and does not call its `init`. */
export class StartSceneComponent extends PresenterSceneComponent {
  #ready: Promise<void> | null = null;

  protected get presenterManager() {
    return Inject(this, 'StartScenePresenterManager');
  }

  override async onLoad(): Promise<void> {
    try {
      await this.init();
      await Inject(this, 'StartAction').run();
    } catch (error) {
      if (error instanceof SceneChangeError) return;
      console.warn('The game could not start:', error);
      await Inject(this, 'ActionManager').run('ShowNetworkErrorWindow');
    }
  }

  override init(options?: SceneOptions): Promise<void> {
    return (this.#ready ??= super.init(options));
  }
}
