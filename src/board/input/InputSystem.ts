import type { InputComponent } from '../components/InputComponent';
import { setState } from '../entities/State';
import type { World } from '../entities/World';
import { System } from '../systems/System';
import { Input } from './Input';
import { InputHandler } from './InputHandler';

export interface InputSystemOptions {
  world: World;
  /** Called in this order until one handles the input. */
  handlers?: readonly InputHandler[];
}

/** Passes the player's inputs to the handlers. */
export class InputSystem extends System {
  static readonly STATE = setState<{ input: InputComponent; world: World }>('input');

  readonly #world: World;
  readonly #handlers: readonly InputHandler[];

  constructor({ world, handlers = [new InputHandler()] }: InputSystemOptions) {
    super();
    this.#world = world;
    this.#handlers = handlers;
  }

  /**
   * Returns whether the board accepts the input. While animations lock the board, it accepts only inputs with
   * `force` and the end of a hold: a generator would otherwise go on after the finger has left it.
   */
  process(current: Input, force = false): boolean {
    const world = this.#world;
    const input = world.getComponent('input');
    if (!input || !(input.enable || force || current.type === Input.TYPE_HOLD_END)) return false;

    // An input that was handled does not count as the first of the two touches that make a tap.
    if (input.isHandled) input.reset();
    const prev = (input.prevInput = input.currentInput);
    input.currentInput = current;

    let isCaptured = false;
    for (const handler of this.#handlers) {
      if (handler.capture(current, prev, world)) isCaptured = true;
      if (!handler.handle(current, prev, world)) continue;
      isCaptured = true;
      input.handler = handler;
      break;
    }
    if (isCaptured) world.setState(InputSystem.STATE, { input, world });
    return isCaptured;
  }
}
