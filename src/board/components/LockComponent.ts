import { Component } from '../entities/Component';
import { LAYER_DEFAULT } from '../entities/Entity';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    lock: LockComponent;
  }
}

export interface LockOptions {
  type?: string;
  layers?: readonly number[];
  components?: readonly string[];
  removeSelf?: boolean;
}

/** Disables components of the entities in its cell. */
export class LockComponent extends Component {
  static readonly KEY = 'lock';

  readonly type: string;
  /** The layers of the cell that the lock acts on. */
  readonly layers: readonly number[];
  readonly components: readonly string[];
  /** Whether the component is removed from its entity when the lock opens. */
  readonly removeSelf: boolean;

  constructor({ type = '', layers = [LAYER_DEFAULT], components = [], removeSelf = true }: LockOptions = {}) {
    super();
    this.type = type;
    this.layers = layers;
    this.components = components;
    this.removeSelf = removeSelf;
  }

  override serialize() {
    return { type: this.type };
  }
}
