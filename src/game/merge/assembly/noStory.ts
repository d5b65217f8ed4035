import type { BoardStory } from './BoardSurroundings';

/** As long as the house has no tasks, the board goes by its common orders and deliveries. */
export const noStory: BoardStory = {
  StoryTaskGetter: () => null,
  StoryTaskCheck: () => false,
  HasActiveMetaTaskCondition: { check: () => false },
};
