import { type RewardEntry, Task, type TaskFields } from '../Task';

/** An order as the order files have it. */
export interface TaskRecord extends TaskFields<RewardEntry> {
  /** What the filters check the order by: entity types, or the id of a story task. */
  filter?: readonly string[];
}

/** Gets the records of the orders, part by part when they come in several files. */
export interface ITaskLoader {
  load(part?: number): Promise<unknown>;
  /** What has been loaded of the part; it may start to load what is missing. */
  get(part?: number): readonly TaskRecord[] | null | undefined;
}

export interface ITaskRegistry<Query> {
  load(part?: number): Promise<unknown>;
  /** New orders that fit the query; none as long as their records are not at hand. */
  getTasks(query: Query): Task[];
}

/** The orders of a numbered group, in the order of its file. */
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
