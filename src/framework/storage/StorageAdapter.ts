import { now } from '#core/time/now';
import { URI } from '#core/url/URI';
import type { DataStorage } from './DataStorage';

export interface StorageAdapterOptions {
  readonly storage: DataStorage;
  readonly root?: string;
  readonly prefix?: string;
  readonly updatedAtKey?: string;
}

declare module '#core/di/Services' {
  interface Services {
    UserStorageAdapter: RawStorageAdapter;
    MetaStorageAdapter: ObjectStorageAdapter;
  }
}

export interface SyncData {
  readonly data: unknown;
  /** When the data was written, `null` when it never was. */
  readonly updatedAt: unknown;
}

/** The local copy of data on the backend. This base class stores nothing. */
export class StorageAdapter {
  protected readonly storage: DataStorage;
  /** The first part of all keys. */
  readonly #namespace: string;
  readonly #stampKey: string;

  constructor({ storage, root, prefix, updatedAtKey = 'updatedAt' }: StorageAdapterOptions) {
    this.storage = storage;
    this.#namespace = new URI([root, prefix], {}, { separator: '.', isAbsolute: false }).create();
    this.#stampKey = this.getKey(`$${updatedAtKey}`);
  }

  async getData(): Promise<unknown> {
    return null;
  }

  async setData(_data: unknown): Promise<void> {}

  async getSyncData(): Promise<SyncData> {
    const [data, updatedAt] = await Promise.all([this.getData(), this.storage.getItem(this.#stampKey)]);
    return { data, updatedAt };
  }

  /** Without a name, returns the key of the whole data. */
  protected getKey(name?: string): string {
    return [this.#namespace, name].filter(Boolean).join('.');
  }

  /** Sets all values together, so that they are in the same write, and adds the time. */
  protected async setItems(items: readonly (readonly [key: string, value: unknown])[]): Promise<void> {
    const stamp = [this.#stampKey, new Date(now()).toString()] as const;
    await Promise.all([...items, stamp].map(([key, value]) => this.storage.setItem(key, value)));
  }
}

/** Stores the data under one key. */
export class RawStorageAdapter extends StorageAdapter {
  override getData(): Promise<unknown> {
    return this.storage.getItem(this.getKey());
  }

  override setData(data: unknown = {}): Promise<void> {
    return this.setItems([[this.getKey(), data]]);
  }
}

/** Stores each field of a record under its own key, so that fields can be written one by one. */
export class ObjectStorageAdapter extends StorageAdapter {
  override async getData(): Promise<Record<string, unknown>> {
    const start = this.getKey() && `${this.getKey()}.`;
    const names = (await this.storage.getKeys())
      .filter((key) => key.startsWith(start))
      .map((key) => key.slice(start.length))
      .filter((name) => !name.startsWith('$'));
    const fields = await Promise.all(
      names.map(async (name) => [name, await this.storage.getItem(this.getKey(name))] as const),
    );
    return Object.fromEntries(fields.filter(([, value]) => value));
  }

  /** Fields that the record lacks keep their values. */
  override setData(record: object = {}): Promise<void> {
    return this.setItems(Object.entries(record).map(([name, value]) => [this.getKey(name), value]));
  }
}
