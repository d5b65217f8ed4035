import { Component } from '../entities/Component';

export interface LimitEmitOptions {
  currentEmitCount?: number;
  maxEmitCount?: number;
}

/** Counts the emits of its entity, for rules that apply after a number of them. */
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
