import { Random } from '#core/random/Random';
import type { Component } from '#engine/nodes/Component';
import { type Animation, play } from '../../animations/Animation';
import type { AnimationItem } from './AnimationControllerComponent';

/** The shortest and the longest time between two starts, in seconds. Without them, the animation loops. */
export interface Pause {
  from?: number;
  to?: number;
}

/** Repeats an animation of the component's node while the component is active. */
export class IdleAnimator {
  readonly #owner: Component;
  readonly #random = new Random();
  #item: AnimationItem | null = null;
  #animation: Animation | null = null;

  constructor(owner: Component) {
    this.#owner = owner;
  }

  /** Does nothing if the item is already scheduled. */
  schedule(item: AnimationItem, { from = 0, to = 0 }: Pause): void {
    if (item === this.#item) return;
    this.#owner.unschedule(this.#again);
    this.#item = item;
    this.#animation = null;
    if (from === 0 && to === 0) this.#play(item, true);
    else this.#wait();
  }

  /**
   * Stops the repetition, except while another animation controls the node: the idle one then returns after its pause.
   */
  reset(): void {
    if (!this.#item || this.#animation?.active === false) return;
    this.#owner.unschedule(this.#again);
    void this.#animation?.stop(true);
    this.#item = this.#animation = null;
  }

  /** Creates the animation again each time: the steps of one that has ended would all be played at once. */
  #play(item: AnimationItem, loop: boolean): void {
    this.#animation = item.create({ loop });
    void play(this.#animation);
  }

  #wait(): void {
    const { from = 0, to = 0 } = this.#item?.idle ?? {};
    this.#owner.scheduleOnce(this.#again, this.#random.getFloat(from, to));
  }

  readonly #again = (): void => {
    if (this.#item) this.#play(this.#item, false);
    this.#wait();
  };
}
