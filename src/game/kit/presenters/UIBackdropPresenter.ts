import { inBackground } from '#framework/inBackground';
import type { Presenter } from '#framework/presenters/Presenter';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import type { UIPresenter } from './UIPresenter';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    UIBackdrop: UIBackdropPresenter;
  }
}

export interface UIBackdropPresenterOptions {
  readonly backdropManager: BackdropManager;
  readonly layer: UIPresenter;
}

/** Hides a layer of the interface while the backdrop is shown. The backdrop does not wait for it. */
export class UIBackdropPresenter implements Presenter {
  constructor(private readonly options: UIBackdropPresenterOptions) {}

  async init(): Promise<void> {
    const { backdropManager, layer } = this.options;
    backdropManager.on(BackdropManager.EVENT_SHOW, () => inBackground(layer.hide()), this);
    backdropManager.on(BackdropManager.EVENT_HIDE, () => inBackground(layer.show()), this);
  }

  release(): void {
    this.options.backdropManager.remove(null, null, this);
  }
}
