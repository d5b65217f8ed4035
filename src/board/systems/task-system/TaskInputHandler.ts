import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { TaskSystem } from './TaskSystem';

/** Sent when the player taps the card of an order: requests its completion. */
export class TaskInputHandler extends InputHandler {
  static readonly INPUT_TYPE = 'task';

  readonly #gridKey: 'tiles';

  constructor({ gridKey = 'tiles' }: { gridKey?: 'tiles' } = {}) {
    super();
    this.#gridKey = gridKey;
  }

  override handle({ type, data: { task } }: Input, _prev: Input | null, world: World): boolean {
    const grid = world.getEnabledComponent(this.#gridKey)?.grid;
    if (type !== TaskInputHandler.INPUT_TYPE || !task || !grid) return false;
    world.setState(TaskSystem.STATE_DO_COMPLETE_TASK, { grid, task });
    return true;
  }
}
