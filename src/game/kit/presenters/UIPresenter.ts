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
  /** How the scene begins. */
  readonly visible?: boolean;
}

/** Frames between two steps of a story, of which one hides the interface and the next one shows it. */
const PAUSE = 3;

/** A layer of the scene's interface. Who hides it also shows it again: it comes back with the last of them. */
export class UIPresenter implements Presenter<UIPresenterOptions> {
  /** How many have hidden it, below zero. */
  #count = 0;
  #isInSight = false;

  constructor(private readonly layer: IGetter<UIController>) {}

  /** Whether somebody has hidden it, as the story does while it plays. */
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

  /** In seconds; without a duration, each part takes its own. */
  async show(duration?: number): Promise<void> {
    this.#count = Math.min(this.#count + 1, 0);
    if (this.#count === 0) await this.layer.get().show(duration);
  }

  /**
   * If it is shown again at once, it does not move. What is hidden before the scene comes in sight is not
   * seen leaving.
   */
  async hide(duration = this.#isInSight ? undefined : 0): Promise<void> {
    this.#count--;
    if (this.#count !== -1) return;
    for (let frame = 0; frame < PAUSE && duration !== 0; frame++) await frames.nextFrame();
    if (this.#count < 0) await this.layer.get().hide(duration);
  }
}
