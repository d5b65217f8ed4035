import type { IPromiseGetter } from '#core/getters/IGetter';
import type { DataStorage } from '#framework/storage/DataStorage';
import type { StorageAdapter } from '#framework/storage/StorageAdapter';

export interface ProgressGetterOptions {
  readonly storage: DataStorage;
  /** Each `src` is copied to its `dst` first, and replaces the content there. */
  readonly adapters?: readonly { readonly src: StorageAdapter; readonly dst: StorageAdapter }[];
}

/** Returns the whole content of a storage by key, for the file that developers can export. */
export class ProgressGetter implements IPromiseGetter<Record<string, unknown>> {
  constructor(private readonly options: ProgressGetterOptions) {}

  async get(): Promise<Record<string, unknown>> {
    const { storage, adapters = [] } = this.options;
    if (adapters.length > 0) await storage.clear();
    await Promise.all(adapters.map(async ({ src, dst }) => dst.setData(await src.getData())));
    const progress: Record<string, unknown> = {};
    for (const key of await storage.getKeys()) {
      const value = await storage.getItem(key);
      if (value) progress[key] = value;
    }
    return progress;
  }
}
