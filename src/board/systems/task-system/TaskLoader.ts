import { TaskCollectionComponent } from '../../components/TaskCollectionComponent';
import type { World } from '../../entities/World';
import type { ITaskCollection } from '../../tasks/TaskCollection';
import type { DataLoader } from '../load/LoadSystem';
import { TaskSystem } from './TaskSystem';

export interface TaskLoaderOptions {
  world: World;
  taskCollection: ITaskCollection;
}

/** Gives a new board the orders of the game, which are loaded elsewhere. */
export class TaskLoader implements DataLoader {
  readonly #world: World;
  readonly #collection: ITaskCollection;

  constructor({ world, taskCollection }: TaskLoaderOptions) {
    this.#world = world;
    this.#collection = taskCollection;
  }

  load(key = ''): void {
    const component = this.#world.getComponent(key);
    if (!(component instanceof TaskCollectionComponent)) return;
    component.bind(this.#collection);
    this.#collection.fillTasks();
    // Report all orders as new, because the new board shows none yet.
    const tasks = this.#collection.getAvailableTasks();
    if (tasks.length > 0) this.#world.pushState(TaskSystem.STATE_CREATE_TASKS, tasks);
  }
}
