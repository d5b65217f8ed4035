import type { Animation } from '#board/animations/Animation';
import { GroupAnimation } from '#board/animations/CompositeAnimation';
import { BounceAnimation, type BounceOptions } from '#board/view/animations/itemAnimations';
import { Random } from '#core/random/Random';
import type { Node } from '#engine/nodes/Node';
import type { ShownReward } from './RewardNodeGenerator';

/**
 * Lets the nodes that show rewards in a window bounce when the rewards fly away. Each node has a slightly different
 * rhythm.
 */
export class RewardWindowBounceAnimationCreator {
  readonly #random = new Random();

  constructor(private readonly options: BounceOptions = {}) {}

  create(rewards: readonly ShownReward[]): Animation {
    const { duration = 0.4, minScale = 0.75, maxScale = 1.4, tag } = this.options;
    const around = (value: number) => this.#random.getFloat(value / 2, value * 2);
    // Only the change of the size varies. With the size itself, a picture could cover those beside it.
    const size = (scale: number) => 1 + around(scale - 1);
    const bounce = (node: Node) =>
      new BounceAnimation(node, {
        duration: around(duration),
        minScale: size(minScale),
        maxScale: size(maxScale),
        tag,
      });
    return new GroupAnimation(rewards.flatMap(({ source }) => (source ? bounce(source) : [])));
  }
}
