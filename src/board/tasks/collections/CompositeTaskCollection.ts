import { isRecord } from '#core/data/records';
import type { Task } from '../Task';
import type { ITaskCollection } from '../TaskCollection';
import type { AllowFillStrategy, BaseTaskCollection } from './BaseTaskCollection';

export type TaskCollectionPart = ITaskCollection & Pick<BaseTaskCollection<never>, 'key' | 'restoreTasks'>;

export interface CompositeTaskCollectionOptions {
  /** Filled in this order. */
  collections: readonly TaskCollectionPart[];
  allowFillStrategy?: AllowFillStrategy;
  /** Keys of the collections that are filled even when `allowFillStrategy` forbids it. */
  alwaysFillKeys?: readonly string[];
}

/** Combines several collections. Their orders do not ask for the same entity types. */
export class CompositeTaskCollection implements ITaskCollection {
  readonly #collections: TaskCollectionPart[];
  readonly #allowFillStrategy: AllowFillStrategy | undefined;
  readonly #alwaysFillKeys: readonly string[];

  constructor({ collections, allowFillStrategy, alwaysFillKeys = [] }: CompositeTaskCollectionOptions) {
    this.#collections = [...collections];
    this.#allowFillStrategy = allowFillStrategy;
    this.#alwaysFillKeys = alwaysFillKeys;
  }

  /** Replaces the collection at this place of the order. */
  setCollection(index: number, collection: TaskCollectionPart): void {
    this.#collections[index] = collection;
  }

  get isAllowFill(): boolean {
    return this.#allowFillStrategy?.checkAvailable() ?? true;
  }

  fillTasks(): Task[] {
    // Restore the orders of all collections before adding new ones, which must not ask for the same items.
    const filled = this.#collections.flatMap((collection) => collection.restoreTasks());
    let requiredParts = this.getParts();
    for (const collection of this.#collections) {
      if (!this.#alwaysFillKeys.includes(collection.key) && !this.isAllowFill) continue;
      const tasks = collection.fillTasks({ requiredParts });
      if (tasks.length === 0) continue;
      filled.push(...tasks);
      // The next collection must know the orders of this one.
      requiredParts = this.getParts();
    }
    return filled;
  }

  getAvailableTasks(): Task[] {
    return this.#collections.flatMap((collection) => collection.getAvailableTasks());
  }

  getParts(): Set<string> {
    const parts = new Set<string>();
    for (const collection of this.#collections) for (const part of collection.getParts()) parts.add(part);
    return parts;
  }

  completeTask(task: Task): void {
    for (const collection of this.#collections) collection.completeTask(task);
  }

  getCompletedCount(): number {
    return this.#collections.reduce((sum, collection) => sum + collection.getCompletedCount(), 0);
  }

  parse(data: unknown): void {
    const saved = isRecord(data) ? data : {};
    for (const collection of this.#collections) collection.parse(saved[collection.key]);
  }

  serialize(): Record<string, unknown> {
    return Object.fromEntries(
      this.#collections.map((collection) => [collection.key, collection.serialize()]),
    );
  }

  reset(): void {
    for (const collection of this.#collections) collection.reset();
  }
}
