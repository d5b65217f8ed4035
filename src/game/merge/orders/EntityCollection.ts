import type { Entity, EntityRecord } from '#board/entities/Entity';

type Getter = { get(): readonly (Entity | EntityRecord)[] };

/** The items by which orders are chosen. Before a board is open, these are the saved ones. */
export class EntityCollection {
  #getter: Getter;

  constructor(saved: Getter) {
    this.#getter = saved;
  }

  setGetter(getter: Getter): void {
    this.#getter = getter;
  }

  get(): readonly (Entity | EntityRecord)[] {
    return this.#getter.get();
  }
}
