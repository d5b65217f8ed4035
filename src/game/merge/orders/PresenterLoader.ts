import type { Entity } from '#board/entities/Entity';
import type { World } from '#board/entities/World';
import type { DataLoader } from '#board/systems/load/LoadSystem';

export interface EntitiesGetter {
  get(): readonly Entity[];
}

/** Every entity on the board. */
export class GridEntityCollectionGetter implements EntitiesGetter {
  readonly #world: World;

  constructor({ world }: { world: World }) {
    this.#world = world;
  }

  get(): Entity[] {
    return this.#world.getComponent('tiles')?.grid.filterEntities(() => true) ?? [];
  }
}

export interface PresenterLoaderOptions {
  presenter: { setGetter(getter: EntitiesGetter): void };
  entityCollectionGetter: EntitiesGetter;
}

/** Makes the orders be chosen by the items on the board; until it has loaded, the saved items count. */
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
