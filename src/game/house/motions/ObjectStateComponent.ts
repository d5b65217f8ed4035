import { frames } from '#engine/frames';
import type { Step } from '#engine/runs/Step';
import { StateComponent } from '../states/StateComponent';

export interface Timing {
  /** The duration of the movement and the delay before it, in seconds. */
  readonly duration?: number;
  readonly delay?: number;
}

/** A movement with which an object appears when its state is entered, and disappears when the state is left. */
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

  /** Animates only in active parts of the map. Elsewhere runs do not advance, and the player would see nothing. */
  async #toggle(isShown: boolean, animate: boolean): Promise<void> {
    if (animate && this.node.parent?.activeInHierarchy) await this.animateToggle(isShown);
    else this.instantToggle(isShown);
  }

  /** Resolves after the duration of the step, even if the node is deactivated meanwhile and the step stops. */
  protected async play(step: Step): Promise<void> {
    this.node.run(step);
    await frames.pause(step.duration);
  }
}
