import type { Entity } from '#board/entities/Entity';
import type { World } from '#board/entities/World';
import type { DataLoader } from '#board/systems/load/LoadSystem';

export interface EntitiesGetter {
  get(): readonly Entity[];
}

/** Returns all entities on the board. */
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

/** When the board has loaded, lets orders be chosen by its items instead of the saved ones. */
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
