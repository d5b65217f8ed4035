import { isRecord, type PlainRecord } from '#core/data/records';
import { ConfigService } from './ConfigService';

/** Values can be laid over the configuration; a record hides the whole record below it. */
export class MutableConfigService extends ConfigService {
  readonly #overrides: PlainRecord = {};

  override getValue(key: string): unknown {
    return this.find(this.#overrides, key) ?? super.getValue(key);
  }

  setValue(key: string, value: unknown): void {
    const { parent, last } = this.#open(key);
    parent[last] = value;
  }

  resetValue(key: string): void {
    if (this.find(this.#overrides, key) === null) return;
    const { parent, last } = this.#open(key);
    delete parent[last];
  }

  /** The record that holds the key's last step. It is a copy: others may hold the document that stood there. */
  #open(key: string): { parent: PlainRecord; last: string } {
    const steps = key.split(this.separator);
    const last = steps.pop() ?? '';
    let parent = this.#overrides;
    for (const step of steps) {
      const below = parent[step];
      parent = parent[step] = isRecord(below) ? { ...below } : {};
    }
    return { parent, last };
  }
}
