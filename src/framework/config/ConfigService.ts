import { isRecord, type PlainRecord } from '#core/data/records';
import type { MutableConfigService } from './MutableConfigService';

export interface ConfigServiceOptions {
  readonly separator?: string;
}

declare module '#core/di/Services' {
  interface Services {
    ConfigService: MutableConfigService;
    /** `debug` adds the menu for testers. */
    ConfigServiceSettings: { backendUrl: string; debug?: boolean };
  }
}

/** Settings and documents by dotted key. */
export class ConfigService {
  protected readonly separator: string;

  constructor(
    private readonly config: PlainRecord = {},
    { separator = '.' }: ConfigServiceOptions = {},
  ) {
    this.separator = separator;
  }

  async init(): Promise<void> {}

  /** `null` when nothing is there. */
  getValue(key: string): unknown {
    return this.find(this.config, key);
  }

  protected find(tree: PlainRecord, key: string): unknown {
    let value: unknown = tree;
    for (const step of key.split(this.separator)) {
      if (!isRecord(value) || !Object.hasOwn(value, step)) return null;
      value = value[step];
    }
    return value ?? null;
  }
}
