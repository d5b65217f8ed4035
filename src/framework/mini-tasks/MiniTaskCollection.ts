import type { MiniTask } from './MiniTask';

/** Tasks that are filled one after another. */
export class MiniTaskCollection {
  readonly #tasks: readonly MiniTask[];

  constructor({ tasks = [] }: { readonly tasks?: readonly MiniTask[] } = {}) {
    this.#tasks = tasks;
  }

  getTasks(): readonly MiniTask[] {
    return this.#tasks;
  }

  isCompleted(): boolean {
    return this.#tasks.every((task) => task.isCompleted());
  }

  isFinished(): boolean {
    return this.#tasks.every((task) => task.isFinished());
  }

  /**
   * Adds the amount to the first open task. The amount beyond its total goes to the next task if the task
   * allows that.
   */
  onEvent(event: string, amount: number): void {
    let rest = amount;
    const open = this.#tasks.filter((task) => !task.isCompleted() && task.isValidEvent(event));
    for (const task of open) {
      const part = Math.min(task.requiredValue, rest);
      task.increaseValue(part);
      rest -= part;
      if (!task.isFinished() || rest === 0) return;
    }
  }
}
