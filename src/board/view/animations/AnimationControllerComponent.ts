import { Component } from '#engine/nodes/Component';
import { type Animation, play } from '../../animations/Animation';
import { IdleAnimator, type Pause } from './IdleAnimator';

export interface AnimationItem {
  /** Creates the animation. `loop` is true for an idle animation without pauses. */
  create: (options: { loop: boolean }) => Animation;
  /**
   * Gives the node at once the look that it has after the animation. Without this function, the animation is played.
   */
  apply?: () => void;
  /** Makes this an idle animation. It is repeated after random pauses until another animation of the node is run. */
  idle?: Pause;
  /** The key of the animation that follows this one. Idle animations have none. */
  next?: string;
  /** Whether `run` also waits for the end of the next animation. */
  waitNext?: boolean;
}

/**
 * The animations of a node, which are played by their keys:
 *
 *     tree('boxBroke', {}, splinters, has(AnimationControllerComponent, {
 *       items: { broke: { create: () => new ClipAnimation(splinters, 'fly') } },
 *     }))
 */
export class AnimationControllerComponent extends Component {
  /** If a key has several animations, `run` plays the first one, and an `AnimationFactory` all of them. */
  items: Readonly<Record<string, AnimationItem | readonly AnimationItem[]>> = {};
  readonly #idle = new IdleAnimator(this);

  getAnimationItems(key: string): readonly AnimationItem[] {
    return Object.hasOwn(this.items, key) ? [this.items[key]!].flat() : [];
  }

  /** Resolves when the animation has ended, even with an error. */
  async run(key: string): Promise<void> {
    const [item] = this.getAnimationItems(key);
    if (!item) {
      console.warn(`No animation item by key '${key}'`);
      return;
    }
    if (item.idle) {
      this.#idle.schedule(item, item.idle);
      return;
    }
    this.#idle.reset();
    await play(item.create({ loop: false }));
    if (item.next === undefined || !this.isValid) return;
    const next = this.run(item.next);
    if (item.waitNext) await next;
  }

  stop(): void {
    this.#idle.reset();
  }
}
