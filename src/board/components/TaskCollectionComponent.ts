/*
 * Forwards reads, parsing and serializing to a task collection that is handed in through `bind`.
 * Until then the count is 0, the list is empty, `serialize` gives null and `parse` drops its data,
 * so `bind` has to come before `parse`.
 */
import { Component } from '../entities/Component';
import type { Task } from '../tasks/Task';
import type { ITaskCollection } from '../tasks/TaskCollection';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    tasks: TaskCollectionComponent;
  }
}

/** The orders of the board. The game keeps them when the board is closed. */
export class TaskCollectionComponent extends Component {
  static readonly KEY = 'tasks';

  #collection: ITaskCollection | null = null;

  bind(collection: ITaskCollection): void {
    this.#collection = collection;
  }

  get completedCount(): number {
    return this.#collection?.getCompletedCount() ?? 0;
  }

  get availableTasks(): Task[] {
    return this.#collection?.getAvailableTasks() ?? [];
  }

  parse(data: unknown): void {
    this.#collection?.parse(data);
  }

  override serialize(): unknown {
    return this.#collection?.serialize() ?? null;
  }
}
