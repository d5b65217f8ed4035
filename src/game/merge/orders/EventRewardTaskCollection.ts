import type { Task } from '#board/tasks/Task';
import type { ITaskCollection } from '#board/tasks/TaskCollection';
import type { TaskQuery } from '#board/tasks/TaskQuery';

export interface EventRewardTaskCollectionOptions {
  taskCollection: ITaskCollection;
  isEventAvailable: () => boolean;
  /** By reward type: the name of a reward at other times, and the name it has during the event. */
  eventRewards: Readonly<Record<string, readonly [normal: string, event: string]>>;
}

/** Lets orders pay in the coin of an event while it lasts. */
export class EventRewardTaskCollection implements ITaskCollection {
  readonly #collection: ITaskCollection;
  readonly #isEventAvailable: () => boolean;
  readonly #eventRewards: EventRewardTaskCollectionOptions['eventRewards'];

  constructor({ taskCollection, isEventAvailable, eventRewards }: EventRewardTaskCollectionOptions) {
    this.#collection = taskCollection;
    this.#isEventAvailable = isEventAvailable;
    this.#eventRewards = eventRewards;
  }

  get isAllowFill(): boolean {
    return this.#collection.isAllowFill;
  }

  fillTasks(query?: TaskQuery): Task[] {
    const filled = this.#collection.fillTasks(query);
    const isEvent = this.#isEventAvailable();
    for (const reward of this.getAvailableTasks().flatMap((task) => task.reward)) {
      const names = this.#eventRewards[reward.type];
      if (names?.includes(reward.name)) reward.name = names[isEvent ? 1 : 0];
    }
    return filled;
  }

  getAvailableTasks(): Task[] {
    return this.#collection.getAvailableTasks();
  }

  getParts(): Set<string> {
    return this.#collection.getParts();
  }

  completeTask(task: Task): void {
    this.#collection.completeTask(task);
  }

  getCompletedCount(): number {
    return this.#collection.getCompletedCount();
  }

  parse(data: unknown): void {
    this.#collection.parse(data);
  }

  serialize(): unknown {
    return this.#collection.serialize();
  }

  reset(): void {
    this.#collection.reset();
  }
}
