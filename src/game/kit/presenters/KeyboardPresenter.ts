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
  /** Called when the player presses the phone's Back key. */
  readonly exitHandler: Handler;
  /**
   * Whether the player can leave the scene. This is not possible while a window waits for an answer or a story is
   * playing.
   */
  readonly canLeave: () => boolean;
}

export class KeyboardPresenter implements Presenter {
  constructor(private readonly options: KeyboardPresenterOptions) {}

  async init(): Promise<void> {
    const { keyboard, exitHandler, canLeave } = this.options;
    keyboard.events.on(
      KeyboardControllerComponent.KEY_EXIT_EVENT,
      () => canLeave() && exitHandler.handle(),
      this,
    );
  }

  release(): void {
    this.options.keyboard.events.remove(null, null, this);
  }
}
