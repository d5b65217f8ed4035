import type { Handler } from '#framework/actions/ActionHandler';
import type { Presenter } from '#framework/presenters/Presenter';
import { KeyboardControllerComponent } from '#framework/ui/KeyboardControllerComponent';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    Keyboard: KeyboardPresenter;
  }
}

export interface KeyboardPresenterOptions {
  readonly keyboard: Pick<KeyboardControllerComponent, 'events'>;
  /** What the phone's Back key does. */
  readonly exitHandler: Handler;
}

export class KeyboardPresenter implements Presenter {
  constructor(private readonly options: KeyboardPresenterOptions) {}

  async init(): Promise<void> {
    const { keyboard, exitHandler } = this.options;
    keyboard.events.on(KeyboardControllerComponent.KEY_EXIT_EVENT, () => exitHandler.handle(), this);
  }

  release(): void {
    this.options.keyboard.events.remove(null, null, this);
  }
}
