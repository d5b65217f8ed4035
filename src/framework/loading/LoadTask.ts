import { EventEmitter } from '#core/events/EventEmitter';

/**
 * Loads something once. Subclasses must end with `processComplete` in any case, since a loader waits for it.
 */
export abstract class LoadTask<Result = unknown> extends EventEmitter {
  /** Announced with the task. */
  static readonly EVENT_PROGRESS = 'progress';
  /** Sent with the error, if any, and the result. Listeners answer with the tasks that the result calls for. */
  static readonly EVENT_SUBTASKS_REQUEST = 'subtasks_request';
  /** Sent with the answers to the request: lists of tasks that must be started before this one counts as finished. */
  static readonly EVENT_SUBTASKS_PROCESS = 'subtasks_process';
  /** Sent with the error, if any, the result and the task. */
  static readonly EVENT_COMPLETE = 'complete';

  /** Whether the program cannot continue without the result. If this task fails, the loader rejects. */
  isNeeded = false;

  #completed = 0;
  #total = 0;
  #finished = false;

  /** Units loaded so far. Both counts are 0 if the task does not know them. */
  get completed(): number {
    return this.#completed;
  }

  get total(): number {
    return this.#total;
  }

  get finished(): boolean {
    return this.#finished;
  }

  /** For messages to developers. */
  get description(): string {
    return '[unnamed]';
  }

  /** Resolves with the result. It also resolves after a failure, which is announced with "complete". */
  abstract load(): Promise<Result>;

  protected processProgress(completed: number, total: number): void {
    this.#completed = completed;
    this.#total = total;
    this.announce(LoadTask.EVENT_PROGRESS, this);
  }

  /** Ends the task with the result of `loading`. If that fails, it ends with the error and the result of `rescue`. */
  protected async processLoading(
    loading: Promise<Result>,
    rescue: (error: unknown) => Result,
  ): Promise<Result> {
    let failure: unknown = null;
    const result = await loading.catch((error: unknown) => rescue((failure = error)));
    return this.processComplete(failure, result);
  }

  /** Rejects if a listener cannot handle the result. The task is finished in any case. */
  protected async processComplete(error: unknown, result: Result): Promise<Result> {
    try {
      const subtasks = await this.emit(LoadTask.EVENT_SUBTASKS_REQUEST, error, result);
      await this.emit(LoadTask.EVENT_SUBTASKS_PROCESS, subtasks);
    } catch (failure) {
      await this.#finish(failure, result);
      throw failure;
    }
    await this.#finish(error, result);
    return result;
  }

  async #finish(error: unknown, result: Result): Promise<void> {
    this.#finished = true;
    await this.emit(LoadTask.EVENT_COMPLETE, error, result, this);
  }
}
