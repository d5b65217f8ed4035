import type { IGetter } from '#core/getters/IGetter';
import { frames } from '#engine/frames';
import { inBackground } from '#framework/inBackground';
import type { Presenter } from '#framework/presenters/Presenter';
import type { UIController } from '#framework/ui/UIController';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    UI: UIPresenter;
    UIWidgets: UIPresenter;
    ForceButtons: UIPresenter;
  }
}

export interface UIPresenterOptions {
  /** Whether the layer is visible at the beginning. */
  readonly visible?: boolean;
}

/** The number of frames to wait before the layer moves, in case the next step of a story shows it again. */
const PAUSE = 3;

/**
 * A layer of the scene's interface. Each call of `hide` needs a call of `show`: the layer appears only after the last
 * one.
 */
export class UIPresenter implements Presenter<UIPresenterOptions> {
  /** The number of `hide` calls without a `show` call, as a negative number. */
  #count = 0;
  #isInSight = false;

  constructor(private readonly layer: IGetter<UIController>) {}

  /** Whether the layer is hidden, for example by a story that is playing. */
  get isHidden(): boolean {
    return this.#count < 0;
  }

  async init({ visible }: UIPresenterOptions = {}): Promise<void> {
    if (visible === undefined) return;
    const layer = this.layer.get();
    inBackground(visible ? layer.show(0) : layer.hide(0));
  }

  async run(): Promise<void> {
    this.#isInSight = true;
  }

  /** The duration is in seconds. By default, each part of the layer uses its own. */
  async show(duration?: number): Promise<void> {
    this.#count = Math.min(this.#count + 1, 0);
    if (this.#count === 0) await this.layer.get().show(duration);
  }

  /**
   * Does not move the layer if it is shown again at once. Before the scene is visible, the layer is hidden without an
   * animation.
   */
  async hide(duration = this.#isInSight ? undefined : 0): Promise<void> {
    this.#count--;
    if (this.#count !== -1) return;
    for (let frame = 0; frame < PAUSE && duration !== 0; frame++) await frames.nextFrame();
    if (this.#count < 0) await this.layer.get().hide(duration);
  }
}
