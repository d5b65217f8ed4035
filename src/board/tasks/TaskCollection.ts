import type { Task } from './Task';
import type { TaskQuery } from './TaskQuery';

/** Decides which orders are on offer. */
export interface ITaskCollection {
  readonly isAllowFill: boolean;
  /** Puts orders on offer as far as the rules allow, and answers those that are new. */
  fillTasks(query?: TaskQuery): Task[];
  getAvailableTasks(): Task[];
  /** Every entity type that an order on offer asks for. */
  getParts(): Set<string>;
  completeTask(task: Task): void;
  getCompletedCount(): number;
  parse(data: unknown): void;
  serialize(): unknown;
  reset(): void;
}
