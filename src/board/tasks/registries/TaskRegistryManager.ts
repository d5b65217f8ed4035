import { isRecord } from '#core/data/records';

export interface RegistryEntry {
  registry: { load(part?: number): Promise<unknown> };
  /** Returns the part of the records that a collection with this saved form needs first. */
  getPart?: (saved: unknown) => number;
}

/** Loads the records of all registries. To be called before collections are filled. */
export class TaskRegistryManager {
  readonly #entries: Readonly<Record<string, RegistryEntry>>;

  /** Registries by the key of their collection. */
  constructor(entries: Readonly<Record<string, RegistryEntry>>) {
    this.#entries = entries;
  }

  getRegistry(key: string): RegistryEntry['registry'] | null {
    return this.#entries[key]?.registry ?? null;
  }

  /** The data holds the saved forms of the collections by key. */
  async init(data?: unknown): Promise<void> {
    const saved = isRecord(data) ? data : {};
    await Promise.all(
      Object.entries(this.#entries).map(([key, { registry, getPart }]) =>
        registry.load(getPart?.(saved[key])),
      ),
    );
  }
}
