import { isRecord } from '#core/data/records';

export interface RegistryEntry {
  registry: { load(part?: number): Promise<unknown> };
  /** Which part of the records the collection needs first, by its saved form. */
  getPart?: (saved: unknown) => number;
}

/** Loads the records of all registries before the first order is asked for. */
export class TaskRegistryManager {
  readonly #entries: Readonly<Record<string, RegistryEntry>>;

  /** The registries by the keys of their collections. */
  constructor(entries: Readonly<Record<string, RegistryEntry>>) {
    this.#entries = entries;
  }

  /** Takes the saved forms of the collections by key. */
  async init(data?: unknown): Promise<void> {
    const saved = isRecord(data) ? data : {};
    await Promise.all(
      Object.entries(this.#entries).map(([key, { registry, getPart }]) =>
        registry.load(getPart?.(saved[key])),
      ),
    );
  }
}
