/** Items by key. A later item replaces an earlier one with the same key. */
export class Registry<T> {
  readonly #items: Map<string, T>;

  constructor(items: Iterable<readonly [key: string, item: T]> = []) {
    this.#items = new Map(items);
  }

  add(key: string, item: T): void {
    this.#items.set(key, item);
  }

  get(key: string): T | null {
    return this.#items.get(key) ?? null;
  }
}
