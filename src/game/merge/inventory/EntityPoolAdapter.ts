import type { EntityPool } from '#board/systems/entity-pool-system/EntityPoolSystem';

/** The part of the player's storage that the adapter needs. */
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
