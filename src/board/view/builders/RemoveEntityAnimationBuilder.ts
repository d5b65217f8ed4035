import { easings } from '#engine/runs/easings';
import { seq, to, wait } from '#engine/runs/steps';
import { ChainAnimation, GroupAnimation } from '../../animations/CompositeAnimation';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Entity } from '../../entities/Entity';
import type { AnimationData, GameActionBuilder } from '../../systems/game-action/GameActionBuilder';
import { EntityTransformAnimation } from '../animations/EntityTransformAnimation';
import { unawaited } from '../animations/motion';
import { ActionAnimation } from '../animations/NodeAnimation';
import { nodeOf } from '../nodeOf';
import { spriteNodeOf } from '../viewOf';

export interface RemoveEntityAnimationOptions {
  duration?: number;
  async?: boolean;
  scaleTo?: number;
}

/** Lets a removed item grow, shrink and fade. */
export class RemoveEntityAnimationBuilder implements GameActionBuilder<{ entity: Entity }> {
  readonly #options: Required<RemoveEntityAnimationOptions>;

  constructor({ duration = 0.5, async = false, scaleTo = 0 }: RemoveEntityAnimationOptions = {}) {
    this.#options = { duration, async, scaleTo };
  }

  build = (records: readonly { entity: Entity }[]): readonly AnimationData[][] => [
    records.flatMap(({ entity: target }) => {
      const [node, sprite] = [nodeOf(target), spriteNodeOf(target)];
      if (!node || !sprite) return [];
      const { duration, async, scaleTo: endScale } = this.#options;
      const fade = to(0.15 * duration, { opacity: 0 }, easings.sineOut);
      const config = {
        x: { durationFactor: [0.6, 0.25] },
        y: { delayAdd: 0, durationFactor: [0.5, 0.35] },
      } as const;
      const animation = new ChainAnimation([
        new FunctionAnimation(() => (node.touchPaused = true)),
        new GroupAnimation([
          new ActionAnimation(node, seq(wait(0.85 * duration), fade)),
          new EntityTransformAnimation(sprite, { duration, endScale, config }),
        ]),
        new FunctionAnimation(() => (node.touchPaused = false)),
      ]);
      return [{ target, animation: async ? unawaited(animation) : animation }];
    }),
  ];
}
