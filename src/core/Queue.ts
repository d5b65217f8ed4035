/** Runs one piece of work at a time, in the order in which they are added. A failure does not hold up the next. */
export class Queue {
  #last: Promise<unknown> = Promise.resolve();

  /** Settles as the work does. */
  async run<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = this.#last.then(work);
    this.#last = result.catch(() => {});
    return result;
  }

  /** Resolves when no work is left, including work that is added while this waits. */
  async whenEmpty(): Promise<void> {
    let last: unknown = null;
    while (last !== this.#last) await (last = this.#last);
  }
}
