import { DataStorage } from './DataStorage';

declare module '#core/di/Services' {
  interface Services {
    RuntimeStorage: RuntimeStorage;
  }
}

/**
 * Keeps values in memory until the program ends. The player does not change in that time, so it ignores the
 * prefix.
 */
export class RuntimeStorage extends DataStorage {
  readonly #values = new Map<string, unknown>();

  override async getItem(key: string): Promise<unknown> {
    return this.#values.get(key) ?? null;
  }

  override async setItem(key: string, value: unknown): Promise<void> {
    this.#values.set(key, value);
  }

  override async removeItem(key: string): Promise<void> {
    this.#values.delete(key);
  }

  override async clear(): Promise<void> {
    this.#values.clear();
  }

  override async getKeys(): Promise<string[]> {
    return [...this.#values.keys()];
  }
}
