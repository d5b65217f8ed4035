import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { EntityTaskSystem } from './EntityTaskSystem';

/**
 * Handles the buttons of a delivery's pop-up. It can be open without the delivery being selected, so the input names
 * it.
 */
export class EntityTaskInputHandler extends InputHandler {
  static readonly INPUT_TYPE_COMPLETE_TASK = Symbol('EntityTaskInputHandler.INPUT_TYPE_COMPLETE_TASK');
  static readonly INPUT_TYPE_COLLECT_TASK_PART = Symbol(
    'EntityTaskInputHandler.INPUT_TYPE_COLLECT_TASK_PART',
  );

  override handle({ type, data: { entity, part } }: Input, _prev: Input | null, world: World): boolean {
    const delivery = world.placed('task').find((placed) => placed.entity === entity);
    if (!delivery || !entity) return false;
    const { grid, cell } = delivery;
    if (type === EntityTaskInputHandler.INPUT_TYPE_COMPLETE_TASK) {
      world.setState(EntityTaskSystem.STATE_DO_COMPLETE_TASK, { grid, cell, entity });
      return true;
    }
    if (type === EntityTaskInputHandler.INPUT_TYPE_COLLECT_TASK_PART && part) {
      world.setState(EntityTaskSystem.STATE_DO_COLLECT_TASK_PART, { grid, cell, entity, part });
      return true;
    }
    return false;
  }
}
