import type { EntityPool } from '#board/systems/entity-pool-system/EntityPoolSystem';

/** What the adapter needs of the items that the player has been given. */
export interface StoredEntityPool {
  popEntity(isKnown: (type: string) => boolean): { id: string; type: string } | null | undefined;
}

export class EntityPoolAdapter implements EntityPool {
  readonly #pool: StoredEntityPool;

  constructor({ pool }: { pool: StoredEntityPool }) {
    this.#pool = pool;
  }

  pop(isKnown: (type: string) => boolean) {
    const entry = this.#pool.popEntity(isKnown);
    return entry ? { type: entry.type, options: { id: entry.id } } : null;
  }
}
