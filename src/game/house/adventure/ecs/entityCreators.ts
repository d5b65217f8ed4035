import { Pool } from '#core/collections/Pool';
import type { EcsEntity } from './EcsEntity';

/** Creates the entities of a world. */
export class EcsEntityCreator {
  #create: (() => EcsEntity) | null = null;

  setEntityType(create: () => EcsEntity): void {
    this.#create = create;
  }

  get(): EcsEntity {
    if (!this.#create) throw new Error('Not initialized entity type');
    return this.#create();
  }

  /** Receives entities that were removed. */
  push(_entity: EcsEntity): void {}
}

/** Reuses removed entities. */
export class EcsEntityPool extends EcsEntityCreator {
  readonly #pool = new Pool<EcsEntity, []>({ get: () => super.get() }, 0);

  override get(): EcsEntity {
    return this.#pool.get();
  }

  override push(entity: EcsEntity): void {
    this.#pool.push(entity);
  }
}
