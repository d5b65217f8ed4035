import {
  CompositeTaskCollection,
  type CompositeTaskCollectionOptions,
} from '#board/tasks/collections/CompositeTaskCollection';
import type { Task } from '#board/tasks/Task';

export interface EventRewardTaskCollectionOptions extends CompositeTaskCollectionOptions {
  isEventAvailable: () => boolean;
  /** By reward type: the name of a reward at other times, and the name it has during the event. */
  eventRewards: Readonly<Record<string, readonly [normal: string, event: string]>>;
}

/** Lets orders give the currency of an event while it lasts. */
export class EventRewardTaskCollection extends CompositeTaskCollection {
  readonly #isEventAvailable: () => boolean;
  readonly #eventRewards: EventRewardTaskCollectionOptions['eventRewards'];

  constructor({ isEventAvailable, eventRewards, ...options }: EventRewardTaskCollectionOptions) {
    super(options);
    this.#isEventAvailable = isEventAvailable;
    this.#eventRewards = eventRewards;
  }

  override fillTasks(): Task[] {
    const filled = super.fillTasks();
    const isEvent = this.#isEventAvailable();
    for (const reward of this.getAvailableTasks().flatMap((task) => task.reward)) {
      const names = this.#eventRewards[reward.type];
      if (names?.includes(reward.name)) reward.name = names[isEvent ? 1 : 0];
    }
    return filled;
  }
}
