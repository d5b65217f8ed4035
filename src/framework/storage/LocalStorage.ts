import { Autosave } from './Autosave';
import { DataStorage, type DataStorageOptions } from './DataStorage';

export interface LocalStorageOptions extends DataStorageOptions {
  readonly autosave?: Autosave;
}

declare module '#core/di/Services' {
  interface Services {
    /** After the sign-in, its prefix is the player's id. */
    Storage: LocalStorage;
  }
}

/** Stores values on the device through `Autosave`. They can be read at once. */
export class LocalStorage extends DataStorage {
  readonly #autosave: Autosave;
  /** The damaged keys, with their prefix. */
  readonly #damagedKeys = new Set<string>();

  constructor({ autosave = new Autosave(), ...options }: LocalStorageOptions = {}) {
    super(options);
    this.#autosave = autosave;
  }

  override setPrefix(prefix: string | number): void {
    super.setPrefix(prefix);
    this.#autosave.claim();
  }

  override async getItem(key: string): Promise<unknown> {
    const storedKey = this.#storedKey(key);
    const text = await this.#autosave.get(storedKey);
    if (text === null) return null;
    try {
      return JSON.parse(text);
    } catch {
      console.warn(`Stored value cannot be read: ${key}`);
      this.#damagedKeys.add(storedKey);
      return null;
    }
  }

  /** Whether `getItem` has ever found a value of this key that it could not read. */
  isDamaged(key: string): boolean {
    return this.#damagedKeys.has(this.#storedKey(key));
  }

  override async setItem(key: string, value: unknown): Promise<void> {
    this.#autosave.set(this.#storedKey(key), value ?? null);
  }

  override async removeItem(key: string): Promise<void> {
    this.#autosave.set(this.#storedKey(key), undefined);
  }

  /** Deletes all values with the current prefix. Without a prefix, it deletes nothing. */
  override async clear(): Promise<void> {
    for (const key of await this.getKeys()) await this.removeItem(key);
  }

  override async getKeys(): Promise<string[]> {
    const start = this.prefix + this.separator;
    return (await this.#autosave.keys())
      .filter((key) => key.startsWith(start))
      .map((key) => key.slice(start.length));
  }

  #storedKey(key: string): string {
    return this.prefix ? this.prefix + this.separator + key : key;
  }
}
