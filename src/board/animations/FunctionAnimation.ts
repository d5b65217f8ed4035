import { Animation } from './Animation';

/** Calls a function, and ends when the promise that it returns resolves. */
export class FunctionAnimation extends Animation {
  readonly #run: () => unknown;
  readonly #stop: (() => unknown) | undefined;

  constructor(run: () => unknown, stop?: () => unknown) {
    super();
    this.#run = run;
    this.#stop = stop;
  }

  override async run(): Promise<void> {
    await Promise.resolve().then(this.#run);
    this.finish();
  }

  override async stop(): Promise<void> {
    if (this.#stop) await Promise.resolve().then(this.#stop);
    return super.stop();
  }
}
