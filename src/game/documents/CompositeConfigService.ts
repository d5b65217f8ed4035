import type { DocumentKey, DocumentLoader } from './JsonLoader';

type Documents<Loaders> = {
  [Name in keyof Loaders]: Loaders[Name] extends DocumentLoader<infer T> ? T : never;
};

/** Several documents about one thing, by name: a day's tasks, their scenarios and what is said in them. */
export class CompositeConfigService<Loaders extends Readonly<Record<string, DocumentLoader<unknown>>>> {
  readonly #loaders: Loaders;
  #documents: Partial<Documents<Loaders>> = {};

  constructor(loaders: Loaders) {
    this.#loaders = loaders;
  }

  async load(key?: DocumentKey): Promise<void> {
    await Promise.all(
      Object.entries(this.#loaders).map(async ([name, loader]) => {
        const document = await loader.load(key);
        this.#documents = { ...this.#documents, [name]: document };
      }),
    );
  }

  /** As loaded last. */
  getValue<Name extends keyof Loaders>(name: Name): Documents<Loaders>[Name] | undefined {
    return this.#documents[name];
  }
}
