import { frames } from '#engine/frames';
import type { Step } from '#engine/runs/Step';
import { StateComponent } from '../states/StateComponent';

export interface Timing {
  /** Seconds of the movement, and before it. */
  readonly duration?: number;
  readonly delay?: number;
}

/** A movement by which an object comes into sight when its state is entered, and goes when it is left. */
export abstract class ObjectStateComponent<Options extends Timing = Timing> extends StateComponent {
  hasEnter = true;
  hasExit = true;
  duration = 0.25;
  delay = 0;

  /** Resolves when the next change may begin. */
  protected abstract animateToggle(isShown: boolean): Promise<void>;
  protected abstract instantToggle(isShown: boolean): void;

  configure({ duration = this.duration, delay = this.delay }: Options): void {
    this.duration = duration;
    this.delay = delay;
  }

  override async enterState(animate = true): Promise<void> {
    if (this.hasEnter) await this.#toggle(true, animate);
  }

  override async exitState(animate = true): Promise<void> {
    if (this.hasExit) await this.#toggle(false, animate);
  }

  /** Below a node that is switched off nothing moves, and nobody would see it. */
  async #toggle(isShown: boolean, animate: boolean): Promise<void> {
    if (animate && this.node.parent?.activeInHierarchy) await this.animateToggle(isShown);
    else this.instantToggle(isShown);
  }

  /** Resolves when the step should be over: it stands still if the node is switched off in the middle of it. */
  protected async play(step: Step): Promise<void> {
    this.node.run(step);
    await frames.pause(step.duration);
  }
}
