import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { touchedSpot } from '../../input/touchedSpot';
import { ActivationEntitySystem } from './ActivationEntitySystem';

export class ActivationInputHandler extends InputHandler {
  static readonly INPUT_TYPE_ACTIVATE = Symbol('ActivationInputHandler.INPUT_TYPE_ACTIVATE');

  override handle(input: Input, prev: Input | null, world: World): boolean {
    const spot =
      input.type === ActivationInputHandler.INPUT_TYPE_ACTIVATE ? touchedSpot(input, prev, world) : null;
    if (spot) world.setState(ActivationEntitySystem.STATE_DO_ACTIVATION, spot);
    return spot !== null;
  }
}
