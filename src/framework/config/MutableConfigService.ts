import { isRecord, type PlainRecord } from '#core/data/records';
import { ConfigService } from './ConfigService';

/** A configuration whose values can be overridden. Records are replaced, not merged. */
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

  /**
   * Returns the record that contains the key's last segment. It is copied, since others may use the original.
   */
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
