import type { IGetter } from '#core/getters/IGetter';
import type { TaskMetaModule } from '../../meta-game/house/TaskMetaModule';
import { CollectionKeys } from '../../tasks/AdventureTask';
import type { BoardStory } from './BoardSurroundings';

/** How a board follows the tasks of the house. */
export const createBoardStory = (tasks: IGetter<TaskMetaModule>): BoardStory => ({
  StoryTaskGetter: () => tasks.get().getCollection(CollectionKeys.Delivery).getCurrentTask(),
  StoryTaskCheck: (id) => tasks.get().isStoryReady(id),
  HasActiveMetaTaskCondition: { check: () => tasks.get().hasAvailableTasks() },
});
