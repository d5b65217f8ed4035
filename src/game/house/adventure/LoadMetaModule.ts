import { BaseMetaModule } from './BaseMetaModule';

export interface MetaLoader {
  /** The id by which other loaders get the result. */
  readonly id?: string;
  /** The ids of the loaders whose results this one needs. */
  readonly relation?: readonly string[];
  /** Gets these results in the same order. */
  readonly load: (...results: readonly unknown[]) => Promise<unknown>;
}

/** Loads what the world needs. Each loader begins as soon as the ones that it depends on have finished. */
export class LoadMetaModule extends BaseMetaModule {
  override readonly id = 'loader';
  #pending: readonly MetaLoader[] = [];
  readonly #results = new Map<string, unknown>();

  add(loader: MetaLoader): this {
    this.#pending = [...this.#pending, loader];
    return this;
  }

  get(id: string): unknown {
    return this.#results.get(id);
  }

  /** Resolves when no further loader can begin. Loaders that depend on a failed one are left out. */
  override async init(): Promise<void> {
    await super.init();
    for (let ready = this.#takeReady(); ready.length > 0; ready = this.#takeReady()) {
      await Promise.all(ready.map((loader) => this.#load(loader)));
    }
  }

  #takeReady(): readonly MetaLoader[] {
    const isLoaded = (id: string) => this.#results.has(id);
    const ready = this.#pending.filter(
      ({ id, relation = [] }) => (id === undefined || !isLoaded(id)) && relation.every(isLoaded),
    );
    this.#pending = this.#pending.filter((loader) => !ready.includes(loader));
    return ready;
  }

  async #load(loader: MetaLoader): Promise<void> {
    try {
      const result = await loader.load(...(loader.relation ?? []).map((id) => this.get(id)));
      if (loader.id !== undefined) this.#results.set(loader.id, result);
    } catch (error) {
      console.error('[MetaLoadComponent]', error, loader);
    }
  }
}
