import { TaskComponent } from '#board/components/TaskComponent';
import type { ProbabilityTable } from '#board/entities/EntityProbability';
import type { IEntityTaskRegistry } from '#board/systems/task-system/UpdateEntityTaskSystem';
import { type DeliveryTask, Task, type TaskFields } from '#board/tasks/Task';
import type { StoryTaskCheck } from '../items/storyReplacements';
import type { StoryTaskGetter } from '../orders/MetaTaskFilter';

export type DeliveryRecord = TaskFields<ProbabilityTable>;

/** Keeps the delivery records by list and id, and how far the player has come. */
export interface Deliveries {
  getTask(type: string, id: string): DeliveryRecord | null | undefined;
  /** The latest task that was handed out. */
  serialize(): { type: string; taskId: number };
  setData(latest: { type: string; taskId: number }): void;
}

export interface EntityTaskRegistryOptions {
  deliveries: Deliveries;
  getStoryTask: StoryTaskGetter;
  isStoryTaskReady: StoryTaskCheck;
}

/**
 * Gives deliveries their tasks, one after the other: from the list of the current story task until the player can
 * carry that out, else from the common list.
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
