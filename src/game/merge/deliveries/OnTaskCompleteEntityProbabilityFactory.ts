import { TaskComponent } from '#board/components/TaskComponent';
import type { ProbabilityTable } from '#board/entities/EntityProbability';
import type { RewardProbabilityFactory } from '#board/systems/probability-system/RewardProbabilityFactory';
import type { DeliveryTask } from '#board/tasks/Task';
import type { StoryTaskCheck } from '../items/storyReplacements';
import type { EntityTaskRegistry } from './EntityTaskRegistry';

export interface OnTaskCompleteEntityProbabilityFactoryOptions {
  rewardProbabilityFactory: RewardProbabilityFactory;
  taskRegistry: Pick<EntityTaskRegistry, 'getNextTask'>;
  isStoryTaskReady: StoryTaskCheck;
}

/**
 * Decides what a completed delivery brings back: its own reward or, if the story has continued meanwhile, that of the
 * next task.
 */
export class OnTaskCompleteEntityProbabilityFactory {
  readonly #options: OnTaskCompleteEntityProbabilityFactoryOptions;

  constructor(options: OnTaskCompleteEntityProbabilityFactoryOptions) {
    this.#options = options;
  }

  create(task: DeliveryTask): ProbabilityTable {
    const { rewardProbabilityFactory, taskRegistry, isStoryTaskReady } = this.#options;
    const next = taskRegistry.getNextTask();
    const isOutdated =
      task.type === TaskComponent.DEFAULT_TYPE
        ? next?.type !== task.type
        : isStoryTaskReady(Number(task.type));
    return rewardProbabilityFactory.create((next && isOutdated ? next : task).reward);
  }
}
