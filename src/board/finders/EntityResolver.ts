import { Entity, type EntityRecord } from '../entities/Entity';

type SavedOrLive = Entity | Pick<EntityRecord, 'type' | 'components'>;

export interface EntityResolverOptions {
  entityCollectionGetter: { get(): readonly SavedOrLive[] };
}

/** Finds entities of the player, on the open board or in the saved one. */
export class EntityResolver {
  readonly #getter: EntityResolverOptions['entityCollectionGetter'];

  constructor({ entityCollectionGetter }: EntityResolverOptions) {
    this.#getter = entityCollectionGetter;
  }

  findByComponent(
    enabled: string | readonly string[],
    disabled: string | readonly string[] = [],
  ): SavedOrLive[] {
    return this.#getter.get().filter((entity) => {
      for (const key of [enabled].flat()) if (!hasComponent(entity, key)) return false;
      for (const key of [disabled].flat()) if (hasComponent(entity, key)) return false;
      return true;
    });
  }
}

/** Disabled components count as well, because a saved board does not say which ones are disabled. */
const hasComponent = (entity: SavedOrLive, key: string): boolean =>
  entity instanceof Entity ? entity.getComponent(key) !== null : entity.components[key] != null;
