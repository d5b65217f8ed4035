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
    if (type !== Input.TYPE_HOLD_END) return false;
    world.removeComponent(HoldInputComponent.KEY);
    // After an input that was handled, a touch only selects. A hold that was long enough has selected the item already.
    return world.getComponent('selectionState')?.currentState?.entity !== data.entity;
  }
}
