export interface DataStorageOptions {
  readonly prefix?: string;
  readonly separator?: string;
}

/** Values by key. This one keeps nothing. */
export class DataStorage {
  readonly separator: string;
  protected prefix: string;

  constructor({ prefix = '', separator = '.' }: DataStorageOptions = {}) {
    this.prefix = prefix;
    this.separator = separator;
  }

  /** Keys from here on are those of one player. */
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
