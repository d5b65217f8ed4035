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
