import type { Task } from './Task';
import type { TaskQuery } from './TaskQuery';

/** Decides which orders are offered. */
export interface ITaskCollection {
  readonly isAllowFill: boolean;
  /** Offers as many orders as the rules allow. Returns the new ones. */
  fillTasks(query?: TaskQuery): Task[];
  getAvailableTasks(): Task[];
  /** Returns all entity types that the offered orders ask for. */
  getParts(): Set<string>;
  completeTask(task: Task): void;
  getCompletedCount(): number;
  parse(data: unknown): void;
  serialize(): unknown;
  reset(): void;
}
