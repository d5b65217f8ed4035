import type { World } from '../entities/World';
import type { Input } from './Input';

/** Turns inputs into requests to systems, by setting world states. */
export class InputHandler {
  /** Returns whether the board accepts the input, even if this handler does not handle it. */
  capture(_current: Input, _prev: Input | null, _world: World): boolean {
    return true;
  }

  /** Returns whether the handler has handled the input. The handlers after it are not called then. */
  handle(_current: Input, _prev: Input | null, _world: World): boolean {
    return false;
  }
}
