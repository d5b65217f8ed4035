import { Entity, type EntityRecord } from '../entities/Entity';
import { BaseFinder } from './BaseFinder';

type SavedOrLive = Entity | Pick<EntityRecord, 'type' | 'components'>;

export interface EntityResolverOptions {
  entityCollectionGetter: { get(): readonly SavedOrLive[] };
}

/** Finds entities of the player, on the open board or in the saved one. */
export class EntityResolver extends BaseFinder<SavedOrLive> {
  readonly #getter: EntityResolverOptions['entityCollectionGetter'];

  constructor({ entityCollectionGetter }: EntityResolverOptions) {
    super();
    this.#getter = entityCollectionGetter;
  }

  findByComponent(
    enabled: string | readonly string[],
    disabled: string | readonly string[] = [],
  ): SavedOrLive[] {
    return this.filter(this.#getter.get(), {
      enabledComponents: [enabled].flat(),
      disabledComponents: [disabled].flat(),
      compositeComponentsCondition: true,
    });
  }

  /** Disabled components count as well, because a saved board does not say which ones are disabled. */
  protected override hasComponent(entity: SavedOrLive, key: string): boolean {
    return entity instanceof Entity ? entity.getComponent(key) !== null : entity.components[key] != null;
  }
}
