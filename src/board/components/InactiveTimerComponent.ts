/*
 * Keeps a running count that `tick` raises by one and returns, until `reset` or the setter
 * replaces it.
 */
import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    inactiveTimer: InactiveTimerComponent;
  }
}

/** The seconds since the player last did something. */
export class InactiveTimerComponent extends Component {
  static readonly KEY = 'inactiveTimer';

  #seconds = 0;

  get inactiveSeconds(): number {
    return this.#seconds;
  }

  set inactiveSeconds(seconds: number) {
    // NaN becomes 0 here; otherwise each later `tick` would return NaN again.
    this.#seconds = seconds || 0;
  }

  tick(): number {
    return ++this.#seconds;
  }

  reset(): void {
    this.#seconds = 0;
  }
}
