import type { SetStateName } from '../entities/State';
import type { World } from '../entities/World';
import type { Input } from './Input';
import { InputHandler } from './InputHandler';

/** Sent when the player has got resources: the systems that wait for an amount check it again. */
export class ChangeResourceInputHandler extends InputHandler {
  static readonly INPUT_TYPE = Symbol('ChangeResourceInputHandler.INPUT_TYPE');

  readonly #states: readonly SetStateName<object>[];

  constructor({ states = [] }: { states?: readonly SetStateName<object>[] } = {}) {
    super();
    this.#states = states;
  }

  override handle({ type }: Input, _prev: Input | null, world: World): boolean {
    if (type !== ChangeResourceInputHandler.INPUT_TYPE) return false;
    for (const state of this.#states) world.setState(state, {});
    return true;
  }
}
