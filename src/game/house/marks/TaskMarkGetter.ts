import type { IGetter } from '#core/getters/IGetter';
import type { Node } from '#engine/nodes/Node';

export interface TaskMarkGetterOptions<TaskId> {
  /** Returns `null` in scenes without tasks. */
  readonly taskPresenterGetter: IGetter<{ getMark(taskId: TaskId): Node | null } | null>;
  readonly taskMetaModuleGetter: IGetter<{ getTasks(): readonly { readonly id: TaskId }[] }>;
}

/** Finds the mark of the first task. */
export class TaskMarkGetter<TaskId> implements IGetter<Node | null> {
  constructor(private readonly options: TaskMarkGetterOptions<TaskId>) {}

  get(): Node | null {
    const { taskPresenterGetter, taskMetaModuleGetter } = this.options;
    const [task] = taskMetaModuleGetter.get().getTasks();
    return (task && taskPresenterGetter.get()?.getMark(task.id)) ?? null;
  }
}
