import type { ITaskFilter } from '#board/tasks/registries/taskFilters';
import type { TaskRecord } from '#board/tasks/registries/TaskRegistry';

export type StoryTaskGetter = () => { readonly id: number } | null;

/** Keeps only the orders of the current story task. */
export class MetaTaskFilter implements ITaskFilter {
  readonly #getStoryTask: StoryTaskGetter;

  constructor(getStoryTask: StoryTaskGetter) {
    this.#getStoryTask = getStoryTask;
  }

  getTasks(records: readonly TaskRecord[]): readonly TaskRecord[] {
    const current = this.#getStoryTask();
    if (!current) return [];
    return records.filter(({ filter = [] }) => filter.map(Number).includes(current.id));
  }
}
