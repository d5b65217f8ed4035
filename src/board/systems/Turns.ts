/**
 * Makes calls to a board one at a time. A call that a listener makes while another one is running waits until that
 * one is over. If it ran the pipeline at once, the requests of the unfinished pass would be processed twice.
 */
export class Turns {
  readonly #waiting: (() => void)[] = [];
  #isTaken = false;

  /** Returns the result of the call, or `meanwhile` when the call has to wait. */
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
