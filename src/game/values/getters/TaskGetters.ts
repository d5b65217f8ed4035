import type { IGetter } from '#core/getters/IGetter';

// What the getters read of the story's tasks.

interface Task {
  /** The scenario that plays when the task begins. */
  readonly scenarioStart?: string;
}

interface TaskCollection {
  getCurrentTask(): Task | null;
}

interface DayTaskCollection {
  getTaskDayState(): { readonly id: number };
}

interface TaskModule<Collection = unknown> {
  getTaskState(): { readonly day: number };
  getTasks(): Iterable<Task>;
  canExecuteTask(task: Task): boolean;
  getCollection(key: string): Collection;
}

/** The tasks of the day or those of the map: "base", "delivery". */
export class TaskCollectionGetter<Collection> implements IGetter<Collection> {
  constructor(
    private readonly taskModule: IGetter<Pick<TaskModule<Collection>, 'getCollection'>>,
    private readonly key: string,
  ) {}

  get(): Collection {
    return this.taskModule.get().getCollection(this.key);
  }
}

/** 0 as long as there is no story. */
export class TaskDayGetter implements IGetter<number> {
  constructor(private readonly taskModule: IGetter<Pick<TaskModule, 'getTaskState'> | null>) {}

  get(): number {
    return this.taskModule.get()?.getTaskState().day ?? 0;
  }
}

export class CurrentMetaTaskGetter<Current> implements IGetter<Current | null> {
  constructor(private readonly collection: IGetter<{ getCurrentTask(): Current | null }>) {}

  get(): Current | null {
    return this.collection.get().getCurrentTask();
  }
}

export interface MetaTaskCountGetterOptions {
  readonly taskMetaModuleGetter: IGetter<Pick<TaskModule, 'getTasks' | 'canExecuteTask'>>;
  readonly taskPredicat?: {
    /** Counts only tasks that can be done now, or only those that cannot. */
    readonly active?: boolean;
  };
}

export class MetaTaskCountGetter implements IGetter<number> {
  constructor(private readonly options: MetaTaskCountGetterOptions) {}

  get(): number {
    const { taskMetaModuleGetter, taskPredicat: { active } = {} } = this.options;
    const taskModule = taskMetaModuleGetter.get();
    const tasks = [...taskModule.getTasks()];
    if (active === undefined) return tasks.length;
    return tasks.filter((task) => taskModule.canExecuteTask(task) === active).length;
  }
}

/** An empty text when nothing is to be played. */
export class MetaTaskStartScenarioGetter implements IGetter<string> {
  constructor(private readonly collection: IGetter<TaskCollection | null>) {}

  get(): string {
    return this.collection.get()?.getCurrentTask()?.scenarioStart ?? '';
  }
}

/** "start_day_3" */
export class DayScenarioGetter implements IGetter<string> {
  constructor(
    private readonly collection: IGetter<DayTaskCollection>,
    private readonly prefix = '',
  ) {}

  get(): string {
    return `${this.prefix}${this.collection.get().getTaskDayState().id}`;
  }
}

export class CountOfRemainingCoinsForAllTasksGetter implements IGetter<number> {
  constructor(private readonly collection: { getCountOfRemainingCoinsForAllTasks(): number }) {}

  get(): number {
    return this.collection.getCountOfRemainingCoinsForAllTasks();
  }
}
