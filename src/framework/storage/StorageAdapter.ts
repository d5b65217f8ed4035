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
  readonly #segments: readonly (string | undefined)[];
  readonly #updatedAtKey: string;

  constructor({ storage, root, prefix, updatedAtKey = 'updatedAt' }: StorageAdapterOptions) {
    this.storage = storage;
    this.#segments = [root, prefix];
    this.#updatedAtKey = updatedAtKey;
  }

  async getData(): Promise<unknown> {
    return null;
  }

  async setData(_data: unknown): Promise<void> {}

  async getSyncData(): Promise<SyncData> {
    const [data, updatedAt] = await Promise.all([
      this.getData(),
      this.storage.getItem(this.getKey(`$${this.#updatedAtKey}`)),
    ]);
    return { data, updatedAt };
  }

  /** Without a name, the key that all others begin with. */
  protected getKey(name?: string): string {
    return new URI([...this.#segments, name], {}, { separator: '.', isAbsolute: false }).create();
  }

  /** Sets all in one turn, and so for one write, with the local time in whole seconds. */
  protected async setItems(items: readonly (readonly [key: string, value: unknown])[]): Promise<void> {
    const stamp = [this.getKey(`$${this.#updatedAtKey}`), new Date(now()).toString()] as const;
    await Promise.all([...items, stamp].map(([key, value]) => this.storage.setItem(key, value)));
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
