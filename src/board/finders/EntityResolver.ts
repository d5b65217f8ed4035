import { Entity, type EntityRecord } from '../entities/Entity';

type SavedOrLive = Entity | Pick<EntityRecord, 'type' | 'components'>;

export interface EntityResolverOptions {
  entityCollectionGetter: { get(): readonly SavedOrLive[] };
}

/** Looks through all that the player has, whether the board is open or only saved. */
export class EntityResolver {
  readonly #getter: EntityResolverOptions['entityCollectionGetter'];

  constructor({ entityCollectionGetter }: EntityResolverOptions) {
    this.#getter = entityCollectionGetter;
  }

  findByComponent(enabled: readonly string[], disabled: readonly string[] = []): SavedOrLive[] {
    return this.#getter.get().filter((entity) => {
      for (const key of enabled) if (!hasComponent(entity, key)) return false;
      for (const key of disabled) if (hasComponent(entity, key)) return false;
      return true;
    });
  }
}

/** A saved board does not tell which components are switched off, so a live one must not either. */
const hasComponent = (entity: SavedOrLive, key: string): boolean =>
  entity instanceof Entity ? entity.getComponent(key) !== null : entity.components[key] != null;
