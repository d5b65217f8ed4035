import { EventEmitter } from '#core/events/EventEmitter';
import { LoadTask } from './LoadTask';

/** Runs load tasks and their subtasks in parallel. An error does not stop the others. */
export class Loader extends EventEmitter {
  /** Announced with the task. */
  static readonly EVENT_START_TASK = 'start';
  /** Announced with the task. */
  static readonly EVENT_FINISH_TASK = 'finish';
  /** Announced with the progress, from 0 to 1. Subtasks can set it back; tasks that never report keep it below 1. */
  static readonly EVENT_PROGRESS = 'progress';
  /** Announced with the error, the result and the task. */
  static readonly EVENT_ERROR = 'error';
  static readonly EVENT_COMPLETE = 'complete';

  readonly #queue: LoadTask[];
  readonly #tasks: LoadTask[] = [];
  readonly #inProgress = new Set<LoadTask>();
  #isStopped = false;
  /** Errors of tasks without which the program cannot continue. */
  readonly #failures: unknown[] = [];

  constructor(queue: readonly LoadTask[]) {
    super();
    this.#queue = [...queue];
  }

  static load(queue: readonly LoadTask[]): Promise<void> {
    return new Loader(queue).load();
  }

  get totalCount(): number {
    // A task that has not reported its progress yet counts as one unit.
    return this.#tasks.reduce(
      (sum, { completed, total }) => sum + (completed ? total : Math.max(total, 1)),
      0,
    );
  }

  get completedCount(): number {
    return this.#tasks.reduce((sum, { completed }) => sum + completed, 0);
  }

  get progress(): number {
    return this.completedCount / this.totalCount;
  }

  get isComplete(): boolean {
    return this.#inProgress.size === 0;
  }

  getTasksInProgress(): LoadTask[] {
    return [...this.#inProgress];
  }

  /** Resolves when all tasks have finished. Rejects then if one has failed that is needed. */
  async load(): Promise<void> {
    if (!this.#queue.length) return;
    const complete = new Promise<void>((resolve) => this.once(Loader.EVENT_COMPLETE, () => resolve()));
    for (const task of this.#queue.splice(0)) this.#start(task);
    await complete;
    if (this.#failures.length > 0) throw this.#failures[0];
  }

  /** Announces no more events. Tasks that have started continue. */
  stop(): void {
    this.#isStopped = true;
  }

  #start(task: LoadTask): void {
    this.#tasks.push(task);
    task.on(LoadTask.EVENT_PROGRESS, () => {
      if (!this.#isStopped) this.announce(Loader.EVENT_PROGRESS, this.progress);
    });
    task.on(LoadTask.EVENT_SUBTASKS_PROCESS, (lists: readonly (readonly LoadTask[] | undefined)[]) => {
      for (const subtask of lists.flatMap((list) => list ?? [])) this.#start(subtask);
    });
    task.on(LoadTask.EVENT_COMPLETE, (error: unknown, result: unknown) => this.#finish(task, error, result));
    this.announce(Loader.EVENT_START_TASK, task);
    this.#inProgress.add(task);
    // A task that rejects without "complete" would block the loader.
    task.load().catch((error: unknown) => this.#finish(task, error));
  }

  #finish(task: LoadTask, error: unknown, result?: unknown): void {
    if (!this.#inProgress.delete(task)) return;
    if (error != null) {
      console.warn(`Failed to load ${task.description}:`, error);
      if (task.isNeeded) this.#failures.push(error);
      this.announce(Loader.EVENT_ERROR, error, result, task);
    }
    if (this.isComplete && !this.#isStopped) this.announce(Loader.EVENT_COMPLETE);
    this.announce(Loader.EVENT_FINISH_TASK, task);
  }
}
