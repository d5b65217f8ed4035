import { scenes } from '#engine/scenes/scenes';
import type { Presenter } from '#framework/presenters/Presenter';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import type { ContextPresenter } from '#game/kit/presenters/ContextPresenter';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    ScreenNameContext: ScreenNameContextPresenter;
  }
}

export interface ScreenNameContextPresenterOptions {
  readonly windowManager: WindowManager;
  readonly context: ContextPresenter;
  /** The names of screens by window or scene. Those that are not listed keep their own name. */
  readonly nameMapping: Readonly<Partial<Record<string, string>>>;
}

/** Provides the name of the screen that the player sees: the window in front, or the scene. */
export class ScreenNameContextPresenter implements Presenter {
  static readonly CONTEXT_KEY = Symbol('ScreenNameContextPresenter.CONTEXT_KEY');

  constructor(private readonly options: ScreenNameContextPresenterOptions) {}

  async init(): Promise<void> {
    const { windowManager } = this.options;
    this.#showScene();
    windowManager.on(WindowManager.EVENT_SHOW, ({ key }: WindowComponent) => this.#set(key), this);
    windowManager.on(WindowManager.EVENT_CLOSE_WINDOWS, () => this.#showScene(), this);
  }

  release(): void {
    this.options.windowManager.remove(null, null, this);
  }

  #showScene(): void {
    this.#set(scenes.current.name);
  }

  #set(name: string): void {
    const { context, nameMapping } = this.options;
    context.set(ScreenNameContextPresenter.CONTEXT_KEY, nameMapping[name] ?? name);
  }
}
