import { Task } from '../Task';
import type { TaskQuery } from '../TaskQuery';
import type { ITaskFilter } from './taskFilters';
import type { ITaskLoader, ITaskRegistry, TaskRecord } from './TaskRegistry';

export interface FilterTaskRegistryOptions {
  taskLoader: ITaskLoader;
  /** Applied in this order. */
  filters: readonly ITaskFilter[];
}

/** Finds the orders that fit the board. */
export class FilterTaskRegistry implements ITaskRegistry<TaskQuery> {
  readonly #loader: ITaskLoader;
  readonly #filters: readonly ITaskFilter[];

  constructor({ taskLoader, filters }: FilterTaskRegistryOptions) {
    this.#loader = taskLoader;
    this.#filters = filters;
  }

  load(part?: number): Promise<unknown> {
    return this.#loader.load(part);
  }

  /** Returns first the orders that were offered before, unfiltered and in their order, then those that fit. */
  getTasks(query: TaskQuery): Task[] {
    const records = this.#loader.get() ?? [];
    const { activatedTasks = [] } = query;
    const activated = activatedTasks.flatMap((id) => records.find((record) => record.id === id) ?? []);
    const others = records.filter((record) => !activated.includes(record));
    const fitting = this.#filters.reduce<readonly TaskRecord[]>(
      (left, filter) => filter.getTasks(left, query),
      others,
    );
    return [...activated, ...fitting].map(
      (record) => new Task({ ...record, payload: { filter: record.filter } }),
    );
  }
}
