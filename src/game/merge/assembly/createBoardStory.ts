import type { IGetter } from '#core/getters/IGetter';
import type { TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import { CollectionKeys } from '#game/house/tasks/AdventureTask';
import type { BoardStory } from './BoardSurroundings';

/** Returns the state of the tasks of the house for a board. */
export const createBoardStory = (tasks: IGetter<TaskMetaModule>): BoardStory => ({
  StoryTaskGetter: () => tasks.get().getCollection(CollectionKeys.Delivery).getCurrentTask(),
  StoryTaskCheck: (id) => tasks.get().isStoryReady(id),
  HasActiveMetaTaskCondition: { check: () => tasks.get().hasAvailableTasks() },
});
