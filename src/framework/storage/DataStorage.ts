export interface DataStorageOptions {
  readonly prefix?: string;
  readonly separator?: string;
}

/** Stores values by key. This base class stores nothing. */
export class DataStorage {
  readonly separator: string;
  protected prefix: string;

  constructor({ prefix = '', separator = '.' }: DataStorageOptions = {}) {
    this.prefix = prefix;
    this.separator = separator;
  }

  /** Separates the values of different players. */
  setPrefix(prefix: string | number): void {
    this.prefix = String(prefix);
  }

  async getItem(_key: string): Promise<unknown> {
    return null;
  }

  async setItem(_key: string, _value: unknown): Promise<void> {}

  async removeItem(_key: string): Promise<void> {}

  async clear(): Promise<void> {}

  async getKeys(): Promise<string[]> {
    return [];
  }
}
