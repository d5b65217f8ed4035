import type { Entity } from './Entity';

/** A part of the data of an entity. All behaviour is in the systems, which read and change components. */
export abstract class Component {
  /** Systems ignore a disabled component as if the entity did not have it. */
  enable = true;
  #entity: Entity | null = null;

  get entity(): Entity | null {
    return this.#entity;
  }

  initialize(entity: Entity): void {
    this.#entity = entity;
  }

  release(): void {
    this.#entity = null;
  }

  /** Returns the options from which the component can be created again, or null when it is not saved. */
  serialize(): unknown {
    return null;
  }
}

/** Holds a single value, which is also its options and its saved form. */
export abstract class AbstractValueComponent<Value> extends Component {
  readonly value: Value;

  constructor(value: Value) {
    super();
    this.value = value;
  }

  override serialize(): unknown {
    return this.value;
  }
}
