import type { InputComponent } from '../components/InputComponent';
import { setState } from '../entities/State';
import type { World } from '../entities/World';
import { System } from '../systems/System';
import { Input } from './Input';
import { InputHandler } from './InputHandler';

export interface InputSystemOptions {
  world: World;
  /** In the order in which they are asked. */
  handlers?: readonly InputHandler[];
}

/** The one door through which the player's actions reach a board. */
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
   * Returns whether the board accepts the input. While animations lock the board it takes only what is forced and the
   * end of a hold, without which a generator would go on by itself.
   */
  process(current: Input, force = false): boolean {
    const world = this.#world;
    const input = world.getComponent('input');
    if (!input || !(input.enable || force || current.type === Input.TYPE_HOLD_END)) return false;

    // What a handler took over is done with: it is no first touch of a tap.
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
