import type { Entity, EntityRecord } from '#board/entities/Entity';

type Getter = { get(): readonly (Entity | EntityRecord)[] };

/** The items by which orders are chosen: those that were saved, until there is a board. */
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
