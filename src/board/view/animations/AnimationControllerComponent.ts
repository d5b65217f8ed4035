import { Component } from '#engine/nodes/Component';
import { type Animation, play } from '../../animations/Animation';
import { IdleAnimator, type Pause } from './IdleAnimator';

export interface AnimationItem {
  /** Makes the animation for one playing. One that idles without a pause is asked to loop. */
  create: (options: { loop: boolean }) => Animation;
  /** Shows the node at rest as the animation leaves it; if not given, the animation is played for that. */
  apply?: () => void;
  /** Plays again and again with a pause of chance length, until another animation of the node is run. */
  idle?: Pause;
  /** The key of what plays after it; an idle one has none. */
  next?: string;
  /** Whether the run is over only when the next one is. */
  waitNext?: boolean;
}

/**
 * The animations of a node, which others play by their keys:
 *
 *     tree('boxBroke', {}, splinters, has(AnimationControllerComponent, {
 *       items: { broke: { create: () => new ClipAnimation(splinters, 'fly') } },
 *     }))
 */
export class AnimationControllerComponent extends Component {
  /** Of several under one key, `run` plays the first, and an `AnimationFactory` all. */
  items: Readonly<Record<string, AnimationItem | readonly AnimationItem[]>> = {};
  readonly #idle = new IdleAnimator(this);

  getAnimationItems(key: string): readonly AnimationItem[] {
    return Object.hasOwn(this.items, key) ? [this.items[key]!].flat() : [];
  }

  /** Returns a promise of the end, which also comes when the animation fails. */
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
