import { isRecord, type PlainRecord } from '#core/data/records';
import { inBackground } from '../inBackground';
import type { SyncService } from '../sync/SyncService';

export interface UserSettingsOptions {
  readonly service: SyncService;
  /** Default values. */
  readonly settings?: PlainRecord;
}

declare module '#core/di/Services' {
  interface Services {
    UserSettings: UserSettings;
  }
}

/** The player's settings by key. */
export class UserSettings {
  readonly #service: SyncService;
  readonly #values: Map<string, unknown>;

  constructor({ service, settings = {} }: UserSettingsOptions) {
    this.#service = service;
    this.#values = new Map(Object.entries(settings));
  }

  async init(): Promise<void> {
    const saved = await this.#service.syncData();
    if (!isRecord(saved)) return;
    for (const [key, value] of Object.entries(saved)) this.#values.set(key, value);
  }

  get(key: string): unknown {
    return this.#values.get(key) ?? null;
  }

  set(key: string, value: unknown): void {
    this.#values.set(key, value);
    inBackground(this.#service.save(Object.fromEntries(this.#values)));
  }
}
