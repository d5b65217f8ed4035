import { TaskComponent } from '#board/components/TaskComponent';
import type { ProbabilityTable } from '#board/entities/EntityProbability';
import type { IEntityTaskRegistry } from '#board/systems/task-system/UpdateEntityTaskSystem';
import { type DeliveryTask, Task, type TaskFields } from '#board/tasks/Task';
import type { StoryTaskCheck } from '../items/storyReplacements';
import type { StoryTaskGetter } from '../orders/MetaTaskFilter';

export type DeliveryRecord = TaskFields<ProbabilityTable>;

/** Keeps the records of deliveries by list and id, and the player's progress in them. */
export interface Deliveries {
  getTask(type: string, id: string): DeliveryRecord | null | undefined;
  /** Returns the latest task that a delivery has got. */
  serialize(): { type: string; taskId: number };
  setData(latest: { type: string; taskId: number }): void;
}

export interface EntityTaskRegistryOptions {
  deliveries: Deliveries;
  getStoryTask: StoryTaskGetter;
  isStoryTaskReady: StoryTaskCheck;
}

/**
 * Gives deliveries their tasks, one after the other. The tasks come from the list of the current story task until the
 * player can complete that one, and otherwise from the common list.
 */
export class EntityTaskRegistry implements IEntityTaskRegistry {
  readonly #deliveries: Deliveries;
  readonly #getStoryTask: StoryTaskGetter;
  readonly #isStoryTaskReady: StoryTaskCheck;

  constructor({ deliveries, getStoryTask, isStoryTaskReady }: EntityTaskRegistryOptions) {
    this.#deliveries = deliveries;
    this.#getStoryTask = getStoryTask;
    this.#isStoryTaskReady = isStoryTaskReady;
  }

  getTask(type: string, id: DeliveryTask['id']): DeliveryTask | null {
    const record = this.#deliveries.getTask(type, String(id));
    return record ? new Task({ type, ...record }) : null;
  }

  getNextTask(): DeliveryTask | null {
    const latest = this.#deliveries.serialize();
    const list = this.#currentList;
    const next = list === latest.type ? latest.taskId + 1 : 1;
    // After its last task, the list starts again.
    return this.getTask(list, next) ?? this.getTask(list, 1);
  }

  switchToNextTask(): DeliveryTask | null {
    const task = this.getNextTask();
    if (task) this.#deliveries.setData({ type: task.type, taskId: Number(task.id) });
    return task;
  }

  get #currentList(): string {
    const story = this.#getStoryTask();
    return story && !this.#isStoryTaskReady(story.id) ? String(story.id) : TaskComponent.DEFAULT_TYPE;
  }
}
