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
  /** The ids of the offered orders. After a restart these are known before the orders are created again. */
  protected activated: TaskId[] = [];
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

  /** Whether the collection has nothing to offer until it loads more. */
  get isEmpty(): boolean {
    return this.waiting.length === 0 && this.offer.size === 0;
  }

  /** Whether the current group of orders is completed. Collections without groups never wait for one. */
  get isCompleted(): boolean {
    return true;
  }

  /** Subclasses can accept further orders. By default, a collection has only those of its registry. */
  addTasks(_tasks: readonly Task[]): void {}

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
    this.#noteOffer();
    this.onComplete(task);
  }

  /** Offers the orders again that were offered before a restart, even if they no longer fit the board. */
  restoreTasks(): Task[] {
    if (this.activated.length <= this.offer.size) return [];
    const offered = new Set([...this.offer].map(({ id }) => id));
    const restored = this.findActivated().filter(({ id }) => !offered.has(id));
    for (const task of restored) this.activate(task);
    return restored;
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
  /** Creates the orders of `activated`. */
  protected abstract findActivated(): readonly Task[];
  /** Restores the saved form. Missing fields get their initial values. */
  protected abstract restore(saved: PlainRecord): void;

  protected activate(task: Task): void {
    this.offer.add(task);
    this.#noteOffer();
  }

  protected onComplete(_task: Task): void {}

  #noteOffer(): void {
    this.activated = [...this.offer].map(({ id }) => id);
  }
}

/** Converts saved ids to numbers: older versions saved texts. */
export const toIds = (saved: unknown): TaskId[] => (Array.isArray(saved) ? saved.map(Number) : []);

export const toNumber = (saved: unknown): number => Number(saved) || 0;
