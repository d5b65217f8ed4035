import type { World } from '../../entities/World';
import type { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { EntityTaskSystem } from './EntityTaskSystem';

/** Requests for the selected delivery. The input before, which has selected it, holds its cell. */
export class EntityTaskInputHandler extends InputHandler {
  static readonly INPUT_TYPE_COMPLETE_TASK = Symbol('EntityTaskInputHandler.INPUT_TYPE_COMPLETE_TASK');
  static readonly INPUT_TYPE_COLLECT_TASK_PART = Symbol(
    'EntityTaskInputHandler.INPUT_TYPE_COLLECT_TASK_PART',
  );

  override handle({ type, data: { entity, part } }: Input, prev: Input | null, world: World): boolean {
    const { grid, cell } = prev?.data ?? {};
    if (!grid || !cell || !entity) return false;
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
