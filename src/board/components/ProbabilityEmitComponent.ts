import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    probabilityEmit: ProbabilityEmitComponent;
  }
}

/** The chance in percent that an emit happens, by the key of the emit component that is triggered. */
export class ProbabilityEmitComponent extends Component {
  static readonly KEY = 'probabilityEmit';

  probabilities: Record<string, number>;

  constructor({ probabilities = {} }: { probabilities?: Record<string, number> } = {}) {
    super();
    this.probabilities = probabilities;
  }

  override serialize() {
    return { probabilities: this.probabilities };
  }
}
