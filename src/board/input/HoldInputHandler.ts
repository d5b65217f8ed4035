import { HoldInputComponent } from '../components/HoldInputComponent';
import type { World } from '../entities/World';
import { Input } from './Input';
import { InputHandler } from './InputHandler';

/** Keeps the begin of a hold on the world for as long as the finger rests. */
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
    return true;
  }
}
