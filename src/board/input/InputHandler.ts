import type { World } from '../entities/World';
import type { Input } from './Input';

/** Turns inputs into requests to the systems by setting world states. */
export class InputHandler {
  /** Whether the input is one that the board accepts for this handler's sake. */
  capture(_current: Input, _prev: Input | null, _world: World): boolean {
    return true;
  }

  /** True when the handler took the input over; no later handler sees it then. */
  handle(_current: Input, _prev: Input | null, _world: World): boolean {
    return false;
  }
}
