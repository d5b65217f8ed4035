import { Entity, type EntityRecord } from '../entities/Entity';
import { BaseFinder } from './BaseFinder';

type SavedOrLive = Entity | Pick<EntityRecord, 'type' | 'components'>;

export interface EntityResolverOptions {
  entityCollectionGetter: { get(): readonly SavedOrLive[] };
}

/** Looks through all that the player has, whether the board is open or only saved. */
export class EntityResolver extends BaseFinder<SavedOrLive> {
  readonly #getter: EntityResolverOptions['entityCollectionGetter'];

  constructor({ entityCollectionGetter }: EntityResolverOptions) {
    super();
    this.#getter = entityCollectionGetter;
  }

  findByComponent(enabled: readonly string[], disabled: readonly string[] = []): SavedOrLive[] {
    return this.filter(this.#getter.get(), {
      enabledComponents: enabled,
      disabledComponents: disabled,
      compositeComponentsCondition: true,
    });
  }

  /** A saved board does not tell which components are switched off, so a live one must not either. */
  protected override hasComponent(entity: SavedOrLive, key: string): boolean {
    return entity instanceof Entity ? entity.getComponent(key) !== null : entity.components[key] != null;
  }
}
