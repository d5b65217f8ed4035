import { type RewardEntry, Task, type TaskFields } from '../Task';

/** The record of an order in the order files. */
export interface TaskRecord extends TaskFields<RewardEntry> {
  /** Read by the filters: entity types, or the id of a story task. */
  filter?: readonly string[];
}

/** Loads the records of orders, which can be split into several files. */
export interface ITaskLoader {
  load(part?: number): Promise<unknown>;
  /** Returns the records of a part if it is loaded. Otherwise it may start loading them. */
  get(part?: number): readonly TaskRecord[] | null | undefined;
}

export interface ITaskRegistry<Query> {
  load(part?: number): Promise<unknown>;
  /** Creates the orders that fit the query. Returns none while their records are not loaded. */
  getTasks(query: Query): Task[];
}

/** Creates the orders of a numbered group, in the order of its file. */
export class GroupTaskRegistry implements ITaskRegistry<number> {
  readonly #loader: ITaskLoader;

  constructor(loader: ITaskLoader) {
    this.#loader = loader;
  }

  load(group?: number): Promise<unknown> {
    return this.#loader.load(group);
  }

  getTasks(group: number): Task[] {
    return (this.#loader.get(group) ?? []).map((record) => new Task({ ...record, group }));
  }
}
