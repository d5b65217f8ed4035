import type { Entity } from '#board/entities/Entity';
import type { DataLoader } from '#board/systems/load/LoadSystem';

export interface EntitiesGetter {
  get(): readonly Entity[];
}

export interface PresenterLoaderOptions {
  presenter: { setGetter(getter: EntitiesGetter): void };
  entityCollectionGetter: EntitiesGetter;
}

/** From now on the orders look at the live board; before, they saw the saved one. */
export class PresenterLoader implements DataLoader {
  readonly #presenter: PresenterLoaderOptions['presenter'];
  readonly #getter: EntitiesGetter;

  constructor({ presenter, entityCollectionGetter }: PresenterLoaderOptions) {
    this.#presenter = presenter;
    this.#getter = entityCollectionGetter;
  }

  load(): void {
    this.#presenter.setGetter(this.#getter);
  }
}
