/**
 * Lets calls work on a board one at a time. A call that comes while another is at work, from a listener for example,
 * waits until it is over: inside a running pass it would answer the requests of that pass a second time.
 */
export class Turns {
  readonly #waiting: (() => void)[] = [];
  #isTaken = false;

  /** Returns what the call returns, or `meanwhile` when the call has to wait. */
  take(call: () => void): void;
  take<Result>(call: () => Result, meanwhile: Result): Result;
  take(call: () => unknown, meanwhile?: unknown): unknown {
    if (this.#isTaken) {
      this.#waiting.push(call);
      return meanwhile;
    }
    this.#isTaken = true;
    try {
      return call();
    } finally {
      this.#takeWaiting();
      this.#isTaken = false;
    }
  }

  #takeWaiting(): void {
    for (let call = this.#waiting.shift(); call; call = this.#waiting.shift())
      try {
        call();
      } catch (error) {
        console.error('A call to the board failed:', error);
      }
  }
}
