import { Component } from '../entities/Component';
import type { Input } from '../input/Input';
import type { InputHandler } from '../input/InputHandler';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    input: InputComponent;
  }
}

/** The input in hand, the one before it, and the lock that keeps touches out while animations play. */
export class InputComponent extends Component {
  static readonly KEY = 'input';

  currentInput: Input | null = null;
  prevInput: Input | null = null;
  /** The handler that took the current input over. */
  handler: InputHandler | null = null;
  #locks = 0;

  get isHandled(): boolean {
    return this.handler !== null;
  }

  lock(): void {
    this.#locks++;
    this.enable = false;
  }

  unlock(): void {
    this.#locks = Math.max(0, this.#locks - 1);
    this.enable = this.#locks === 0;
  }

  resetLock(): void {
    this.#locks = 0;
    this.enable = true;
  }

  /** Forgets the inputs; the lock stays. */
  reset(): void {
    this.currentInput = null;
    this.prevInput = null;
    this.handler = null;
  }
}
