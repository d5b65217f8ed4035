/** One run for each key: all who ask share it and its result. Only a failure is forgotten, so that it can be mended. */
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
