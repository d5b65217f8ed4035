/** Runs a function once per key; all callers share the promise. After a failure the next call runs it again. */
export class Shared<T> {
  readonly #runs = new Map<string, Promise<T>>();

  get(key: string, run: () => Promise<T>): Promise<T> {
    const known = this.#runs.get(key);
    if (known) return known;
    const started = run();
    this.#runs.set(key, started);
    started.catch(() => this.#runs.delete(key));
    return started;
  }
}
