import type { World } from '../../entities/World';
import type { Hint, MergeHelpStrategy } from './MergeHelpStrategy';

/** Finds an order that can be completed. */
export class CompleteTaskMergeHelpStrategy implements MergeHelpStrategy {
  static readonly KEY = 'CompleteTaskMergeHelpStrategy.KEY';

  readonly #world: World;

  constructor({ world }: { world: World }) {
    this.#world = world;
  }

  getHelp(): Hint | null {
    const orders = this.#world.getComponent('tasks')?.availableTasks ?? [];
    return orders.some(({ isActive }) => isActive) ? {} : null;
  }
}
