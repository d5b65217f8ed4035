import { deviceStore, type KeyValueStore } from '#system/storage';
import { DataStorage, type DataStorageOptions } from './DataStorage';

export interface LocalStorageOptions extends DataStorageOptions {
  readonly store?: KeyValueStore;
}

declare module '#core/di/Services' {
  interface Services {
    /** Has the player's id as its prefix from sign-in on. */
    Storage: LocalStorage;
  }
}

/** Keeps values on the device, as JSON. */
export class LocalStorage extends DataStorage {
  readonly #store: KeyValueStore;

  constructor({ store = deviceStore, ...options }: LocalStorageOptions = {}) {
    super(options);
    this.#store = store;
  }

  override async getItem(key: string): Promise<unknown> {
    const text = this.#store.get(this.#storedKey(key));
    if (text === null) return null;
    try {
      return JSON.parse(text);
    } catch {
      console.warn(`Stored value cannot be read: ${key}`);
      return null;
    }
  }

  /** The value is on the device when the call returns: a page that is hidden may not live to see the promise. */
  override async setItem(key: string, value: unknown): Promise<void> {
    this.#store.set(this.#storedKey(key), JSON.stringify(value ?? null));
  }

  override async removeItem(key: string): Promise<void> {
    this.#store.remove(this.#storedKey(key));
  }

  /** Forgets what belongs to this prefix. Without one, that is nothing. */
  override async clear(): Promise<void> {
    for (const key of await this.getKeys()) await this.removeItem(key);
  }

  override async getKeys(): Promise<string[]> {
    const start = this.prefix + this.separator;
    return this.#store
      .keys()
      .filter((key) => key.startsWith(start))
      .map((key) => key.slice(start.length));
  }

  #storedKey(key: string): string {
    return this.prefix ? this.prefix + this.separator + key : key;
  }
}
