import { URI } from '#core/url/URI';
import { now } from '#core/time/now';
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

/** The copy that a device keeps of something on the backend. This one keeps nothing. */
export class StorageAdapter {
  protected readonly storage: DataStorage;
  /** All keys begin with it. */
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

  /** Without a name, the key of the whole. */
  protected getKey(name?: string): string {
    return [this.#namespace, name].filter(Boolean).join('.');
  }

  /** Sets all in one turn, and so for one write, with the local time in whole seconds. */
  protected async setItems(items: readonly (readonly [key: string, value: unknown])[]): Promise<void> {
    const time = now();
    // Written out only when it is stored: that takes longer than all the rest.
    const stamp = { toJSON: () => new Date(time).toString() };
    await Promise.all(
      [...items, [this.#stampKey, stamp] as const].map(([key, value]) => this.storage.setItem(key, value)),
    );
  }
}

/** Keeps the data under one key. */
export class RawStorageAdapter extends StorageAdapter {
  override getData(): Promise<unknown> {
    return this.storage.getItem(this.getKey());
  }

  override setData(data: unknown = {}): Promise<void> {
    return this.setItems([[this.getKey(), data]]);
  }
}

/** Keeps each field of a record under a key of its own, so that one can be written without the others. */
export class ObjectStorageAdapter extends StorageAdapter {
  override async getData(): Promise<Record<string, unknown>> {
    const start = this.getKey() + '.';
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
