import { Component } from '../entities/Component';
import type { Input } from '../input/Input';
import type { InputHandler } from '../input/InputHandler';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    input: InputComponent;
  }
}

/**
 * The current input and the one before it. The component is disabled, and inputs are refused, while animations lock
 * it.
 */
export class InputComponent extends Component {
  static readonly KEY = 'input';

  currentInput: Input | null = null;
  prevInput: Input | null = null;
  /** The handler that has handled the current input, if any. */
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

  /** Forgets both inputs. The lock stays. */
  reset(): void {
    this.currentInput = null;
    this.prevInput = null;
    this.handler = null;
  }
}
