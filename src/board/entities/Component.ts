import type { Entity } from './Entity';

/** A piece of an entity's data. Systems read and change components; components do nothing by themselves. */
export abstract class Component {
  /** A disabled component stays on its entity, but systems pass it over. */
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

  /** The saved payload, from which a component of the same key can be built again; null when nothing is saved. */
  serialize(): unknown {
    return null;
  }
}

/** Holds one bare value: its options and its saved payload are that value. */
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
