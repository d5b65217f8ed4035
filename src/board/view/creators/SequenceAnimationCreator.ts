import type { Animation } from '../../animations/Animation';
import { ChainAnimation, GroupAnimation } from '../../animations/CompositeAnimation';

/** Creates an animation for a request. */
export interface AnimationCreator<Request> {
  create(request: Request): Animation;
}

/** Animations that begin together. With `async`, the next stage begins when the first of them has ended. */
export type SequenceStage<Request> =
  | readonly AnimationCreator<Request>[]
  | { readonly creators: readonly AnimationCreator<Request>[]; readonly async?: boolean };

/**
 * Plays stages one after the other. All their animations are created at the start, for the same request.
 * @waiting for rewards and effects that follow one another
 */
export class SequenceAnimationCreator<Request> implements AnimationCreator<Request> {
  constructor(private readonly stages: readonly SequenceStage<Request>[]) {}

  create(request: Request): Animation {
    const stages = this.stages.map((stage) => {
      const { creators, async } = 'creators' in stage ? stage : { creators: stage, async: false };
      return new GroupAnimation(
        creators.map((creator) => creator.create(request)),
        async,
      );
    });
    return new ChainAnimation(stages);
  }
}
