import { currentPresenter } from '#game/kit/presenters/currentPresenter';

/**
 * Whether a story is playing. The counters appear for a moment during a celebration, but the marks of the tasks only at
 * the end of the story.
 */
export const isStoryTold = (): boolean =>
  Boolean(currentPresenter('UI')?.isHidden || currentPresenter('TaskMark')?.isHidden);
