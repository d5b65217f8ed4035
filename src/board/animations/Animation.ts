import { EventObject } from '#core/events/EventObject';

/**
 * Plays after the run of the pipeline that made it. `wait` resolves when the next animation may start, `settled`
 * when this one is completely over. A subclass may resolve them at different times.
 */
export class Animation extends EventObject {
  /** Resolves `wait` and `settled`. Calls after the first do nothing. */
  protected finish!: () => void;
  readonly #finished = new Promise<void>((resolve) => {
    this.finish = resolve;
  });

  get wait(): Promise<void> {
    return this.#finished;
  }

  get settled(): Promise<unknown> {
    return this.#finished;
  }

  /** Whether the animation still controls its node. Another animation may have taken the node over. */
  get active(): boolean {
    return true;
  }

  /** Starts the animation. Returns `wait`. */
  run(): Promise<void> {
    return this.#finished;
  }

  /**
   * Resolves `wait`, although the node may still move. With `isWhole`, some subclasses also end the motion or go back
   * to its start.
   */
  stop(_isWhole?: boolean): Promise<void> {
    this.finish();
    return this.#finished;
  }

  /** Resolves `wait` and `settled` of an animation that will not be run. */
  skip(): void {
    this.finish();
  }
}

/**
 * Runs an animation. One that fails is logged and counts as ended, so that the board does not wait for it for ever.
 */
export async function play(animation: Animation): Promise<void> {
  try {
    await animation.run();
  } catch (error) {
    console.error('Animation failed:', error);
    animation.skip();
  }
}
