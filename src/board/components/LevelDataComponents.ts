import { Component } from '../entities/Component';
import type { Entity } from '../entities/Entity';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    entityCountLimit: EntityCountLimitComponent;
    entityPool: EntityPoolComponent;
    entityComponentSet: EntityComponentSetComponent;
  }
}

// A level can describe more than its cells. `GridDataLoader` loads that data into these components.

/** @waiting for a board that limits how many items of a type it holds */
export class EntityCountLimitComponent extends Component {
  static readonly KEY = 'entityCountLimit';

  limits: readonly unknown[] = [];
}

/**
 * Groups of entities that are still to come onto the board.
 * @waiting for a board with a storage of its own
 */
export class EntityPoolComponent extends Component {
  static readonly KEY = 'entityPool';

  readonly #groups: Entity[][] = [];

  get entities(): readonly Entity[][] {
    return this.#groups;
  }

  get hasEntityGroups(): boolean {
    return this.#groups.length > 0;
  }

  getEntityGroup(): Entity[] | null {
    return this.#groups[0] ?? null;
  }

  popEntityGroup(): Entity[] | null {
    return this.#groups.shift() ?? null;
  }

  pushEntityGroup(entities: Entity[]): void {
    if (!Array.isArray(entities)) throw new Error('Entities param must be a array of entities');
    this.#groups.push(entities);
  }
}

/** @waiting for levels that give items further components */
export class EntityComponentSetComponent extends Component {
  static readonly KEY = 'entityComponentSet';

  #set: readonly unknown[] = [];

  set set(configs: readonly unknown[]) {
    this.#set = configs;
  }

  getComponentsConfig(index: number): unknown {
    return this.#set[index] ?? null;
  }
}
