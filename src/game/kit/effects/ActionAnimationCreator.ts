import type { Animation } from '#board/animations/Animation';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { AnimationCreator } from '#board/view/creators/SequenceAnimationCreator';
import { frames } from '#engine/frames';
import type { Action } from '#framework/actions/Action';
import { inBackground } from '#framework/inBackground';

export interface ActionAnimationOptions {
  readonly action?: Pick<Action, 'run'>;
  /** The time before the action begins, in seconds. */
  readonly delay?: number;
}

/**
 * Runs an action as a part of a sequence of animations. The sequence does not wait for its end.
 * @waiting for sequences that open or close a window on their way
 */
export class ActionAnimationCreator implements AnimationCreator<Pick<ActionAnimationOptions, 'action'>> {
  constructor(private readonly options: ActionAnimationOptions = {}) {}

  /** An action that is given here replaces the one of the options. */
  create({ action = this.options.action }: Pick<ActionAnimationOptions, 'action'> = {}): Animation {
    return new FunctionAnimation(async () => {
      if (!action) return;
      await frames.pause(this.options.delay ?? 0);
      inBackground(action.run());
    });
  }
}
