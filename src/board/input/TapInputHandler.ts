import type { World } from '../entities/World';
import { Input } from './Input';
import { InputHandler } from './InputHandler';
import { TapSystem } from './TapSystem';

export interface TapInputHandlerOptions {
  /**
   * When true, any second touch in a row is a tap. When false, the input before it must have been on the same cell.
   */
  strict?: boolean;
  /** Whether a tap counts as handled. The next touch is then a first one again. */
  handleInput?: boolean;
}

/** Recognises taps: the first touch of an item only selects it, the following ones tap it. */
export class TapInputHandler extends InputHandler {
  readonly #strict: boolean;
  readonly #handleInput: boolean;

  constructor({ strict = true, handleInput = true }: TapInputHandlerOptions = {}) {
    super();
    this.#strict = strict;
    this.#handleInput = handleInput;
  }

  override capture({ type }: Input): boolean {
    return type === Input.TYPE_RAW;
  }

  override handle({ type, data: { cell } }: Input, prev: Input | null, world: World): boolean {
    if (type !== Input.TYPE_RAW || !cell || !prev) return false;
    const isTap = this.#strict ? prev.type === Input.TYPE_RAW : prev.data.cell === cell;
    if (isTap) world.setState(TapSystem.STATE_DO_TAP, { cell });
    return isTap && this.#handleInput;
  }
}
