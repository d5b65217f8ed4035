import { HoldInputComponent } from '../components/HoldInputComponent';
import type { World } from '../entities/World';
import { Input } from './Input';
import { InputHandler } from './InputHandler';

/** Adds the "holdInput" component to the world when a hold begins, and removes it when the hold ends. */
export class HoldInputHandler extends InputHandler {
  override capture({ type }: Input): boolean {
    return type === Input.TYPE_RAW;
  }

  override handle(current: Input, _prev: Input | null, world: World): boolean {
    const { type, data } = current;
    if (type === Input.TYPE_HOLD_START && data.entity?.hasEnabledComponent('hold')) {
      world.addComponent(HoldInputComponent.KEY, new HoldInputComponent(current));
      return true;
    }
    // Leave the input unhandled, so that the item stays selected and its next touch is a tap.
    if (type === Input.TYPE_HOLD_END) world.removeComponent(HoldInputComponent.KEY);
    return false;
  }
}
