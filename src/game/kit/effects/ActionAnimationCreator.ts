import type { Animation } from '#board/animations/Animation';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { AnimationCreator } from '#board/view/creators/SequenceAnimationCreator';
import { frames } from '#engine/frames';
import type { Action } from '#framework/actions/Action';
import { inBackground } from '#framework/inBackground';

export interface ActionAnimationOptions {
  readonly action?: Pick<Action, 'run'>;
  /** Seconds before the action begins. */
  readonly delay?: number;
}

/**
 * Lets an action begin among animations, which do not wait for its end.
 * @waiting for sequences that open or close a window on their way
 */
export class ActionAnimationCreator implements AnimationCreator<Pick<ActionAnimationOptions, 'action'>> {
  constructor(private readonly options: ActionAnimationOptions = {}) {}

  /** An action that is told here replaces the one of the options. */
  create({ action = this.options.action }: Pick<ActionAnimationOptions, 'action'> = {}): Animation {
    return new FunctionAnimation(async () => {
      if (!action) return;
      await frames.pause(this.options.delay ?? 0);
      inBackground(action.run());
    });
  }
}
