import { Component } from '../entities/Component';

export interface LimitEmitOptions {
  currentEmitCount?: number;
  maxEmitCount?: number;
}

/** Counts what its entity has emitted. */
export abstract class LimitEmitComponent extends Component {
  currentEmitCount: number;
  readonly maxEmitCount: number;

  constructor({ currentEmitCount = 0, maxEmitCount = Infinity }: LimitEmitOptions = {}) {
    super();
    this.currentEmitCount = currentEmitCount;
    this.maxEmitCount = maxEmitCount;
  }

  override serialize() {
    const { currentEmitCount } = this;
    return currentEmitCount ? { currentEmitCount } : null;
  }
}
