import { currentPresenter } from '#game/kit/presenters/currentPresenter';

/**
 * Whether the screen belongs to a story. When it celebrates something, it lets the counters come back for a moment, but
 * the marks of the tasks only at its end.
 */
export const isStoryTold = (): boolean =>
  Boolean(currentPresenter('UI')?.isHidden || currentPresenter('TaskMark')?.isHidden);
