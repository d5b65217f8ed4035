import type { EntityPool } from '#board/systems/entity-pool-system/EntityPoolSystem';

/** What the adapter needs of the items that the player has been given. */
export interface StoredEntityPool {
  popEntity(): { id: string; type: string } | null | undefined;
}

export class EntityPoolAdapter implements EntityPool {
  readonly #pool: StoredEntityPool;

  constructor({ pool }: { pool: StoredEntityPool }) {
    this.#pool = pool;
  }

  pop() {
    const entry = this.#pool.popEntity();
    return entry ? { type: entry.type, options: { id: entry.id } } : null;
  }
}
