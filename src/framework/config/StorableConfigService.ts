import type { PlainRecord } from '#core/data/records';
import { inBackground } from '../inBackground';
import type { DataStorage } from '../storage/DataStorage';
import type { ConfigServiceOptions } from './ConfigService';
import { MutableConfigService } from './MutableConfigService';

export interface StorableConfigServiceOptions extends ConfigServiceOptions {
  readonly storage: DataStorage;
  /** The documents whose overrides outlive the program. */
  readonly keys: readonly string[];
}

/** Stores overrides of whole documents, and applies them again at the next start. */
export class StorableConfigService extends MutableConfigService {
  readonly #storage: DataStorage;
  readonly #keys: readonly string[];

  constructor(config: PlainRecord, { storage, keys, ...options }: StorableConfigServiceOptions) {
    super(config, options);
    this.#storage = storage;
    this.#keys = keys;
  }

  override async init(): Promise<void> {
    for (const key of this.#keys) {
      const value = await this.#storage.getItem(key);
      if (value !== null) super.setValue(key, value);
    }
  }

  override setValue(key: string, value: unknown): void {
    super.setValue(key, value);
    if (this.#keys.includes(key)) inBackground(this.#storage.setItem(key, value));
  }

  override resetValue(key: string): void {
    super.resetValue(key);
    if (this.#keys.includes(key)) inBackground(this.#storage.removeItem(key));
  }
}
