import { isRecord, type PlainRecord } from '#core/data/records';
import type { ITaskRegistry } from '../registries/TaskRegistry';
import type { Task, TaskId } from '../Task';
import type { ITaskCollection } from '../TaskCollection';
import type { TaskQuery } from '../TaskQuery';

export interface AllowFillStrategy {
  checkAvailable(): boolean | null | undefined;
}

export interface BaseTaskCollectionOptions<Query> {
  /** The key under which the collection is saved. */
  key: string;
  registry: ITaskRegistry<Query>;
  allowFillStrategy?: AllowFillStrategy;
}

/** Keeps the offered orders and those that come next. */
export abstract class BaseTaskCollection<Query> implements ITaskCollection {
  readonly key: string;
  protected readonly registry: ITaskRegistry<Query>;
  protected waiting: Task[] = [];
  protected readonly offer = new Set<Task>();
  protected completedCount = 0;
  readonly #allowFillStrategy: AllowFillStrategy | undefined;

  constructor({ key, registry, allowFillStrategy }: BaseTaskCollectionOptions<Query>) {
    this.key = key;
    this.registry = registry;
    this.#allowFillStrategy = allowFillStrategy;
  }

  get isAllowFill(): boolean {
    return this.#allowFillStrategy?.checkAvailable() ?? true;
  }

  getAvailableTasks(): Task[] {
    return [...this.offer];
  }

  getParts(): Set<string> {
    const all = new Set<string>();
    for (const { parts } of this.offer) for (const part of Object.keys(parts)) all.add(part);
    return all;
  }

  getCompletedCount(): number {
    return this.completedCount;
  }

  /** Does nothing if the order is not offered. */
  completeTask(task: Task): void {
    if (!this.offer.delete(task)) return;
    this.completedCount++;
    this.onComplete(task);
  }

  reset(): void {
    this.waiting = [];
    this.offer.clear();
    this.parse({});
  }

  parse(data: unknown): void {
    this.restore(isRecord(data) ? data : {});
  }

  abstract fillTasks(query?: TaskQuery): Task[];
  abstract serialize(): unknown;
  protected abstract onComplete(task: Task): void;
  /** Restores the saved form. Missing fields get their initial values. */
  protected abstract restore(saved: PlainRecord): void;
}

/** Converts saved ids to numbers: older versions saved texts. */
export const toIds = (saved: unknown): TaskId[] => (Array.isArray(saved) ? saved.map(Number) : []);

export const toNumber = (saved: unknown): number => Number(saved) || 0;
