import type { Entity } from '#board/entities/Entity';
import type { World } from '#board/entities/World';
import type { EntitiesGetter } from './PresenterLoader';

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
