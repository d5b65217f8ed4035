/**
 * Something that plays after the rules have run. `wait` resolves when what follows may start, `settled` when all
 * of it is over; both at once unless a subclass knows better.
 */
export class Animation {
  /** May be handed out as a callback; only the first call counts. */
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

  /** Resolves like `wait`. */
  run(): Promise<void> {
    return this.#finished;
  }

  stop(): Promise<void> {
    this.finish();
    return this.#finished;
  }

  /** Counts as played from now on. */
  skip(): void {
    this.finish();
  }
}

/** Runs an animation to its end. One that fails has ended, too: a board must not wait for it for ever. */
export async function play(animation: Animation): Promise<void> {
  try {
    await animation.run();
  } catch (error) {
    console.error('Animation failed:', error);
    animation.skip();
  }
}
