import type { Task } from './Task';

/** Sorts the orders for the list beside the board. */
export interface ITaskSortStrategy {
  /** Returns a new list. */
  sort(tasks: readonly Task[]): Task[];
}

/**
 * Puts incomplete orders before complete ones, and those without any part first of all. Otherwise the order that
 * has waited longer since its last part comes first.
 */
class BaseTaskSortStrategy implements ITaskSortStrategy {
  sort(tasks: readonly Task[]): Task[] {
    return [...tasks].sort(compare);
  }
}

/** Puts incomplete orders of some types before all others. */
export class TailTaskSortStrategy extends BaseTaskSortStrategy {
  readonly #types: readonly string[];

  constructor(types: readonly string[] = []) {
    super();
    this.#types = types;
  }

  override sort(tasks: readonly Task[]): Task[] {
    const leads = (task: Task) => !task.isActive && this.#types.includes(task.type);
    return [...tasks.filter(leads), ...super.sort(tasks.filter((task) => !leads(task)))];
  }
}

function compare(a: Task, b: Task): number {
  if (a.isActive !== b.isActive) return a.isActive ? 1 : -1;
  const byPartTime = a.gotPartAt - b.gotPartAt || b.createdAt - a.createdAt;
  if (a.isActive || (a.countActiveParts > 0 && b.countActiveParts > 0)) return byPartTime;
  return a.countActiveParts - b.countActiveParts || a.updatedAt - b.updatedAt || byPartTime;
}
