import type { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { Component } from '#engine/nodes/Component';
import type { Skeleton } from '#engine/skeleton/Skeleton';
import { playOn } from '#game/kit/effects/playOn';

/**
 * A chandelier that swings, and falls at the end of a swing.
 * @waiting for a chandelier that swings
 */
export class ChandelierAnimationViewComponent extends Component {
  spine: Skeleton | null = null;
  animationComponent: AnimationControllerComponent | null = null;
  /** The key in the animation controller. */
  fallAnimationKey = 'fall';
  /** The event of the skeleton after which the fall can begin. */
  readyToFallEvent = 'ready_to_fall';

  /** Resolves at the end of the fall. */
  async triggerFall(): Promise<void> {
    const { spine, animationComponent, fallAnimationKey } = this;
    if (!spine || !animationComponent) return;
    await playOn(spine.node, () => this.#endOfSwing(spine));
    await animationComponent.run(fallAnimationKey);
  }

  /** Also resolves at the end of the animation, in case the event is missing. */
  #endOfSwing(spine: Skeleton): Promise<unknown> | null {
    const swing = spine.current(0);
    if (!swing || swing.isResting || spine.timeScale <= 0) return null;
    const ready = new Promise<void>((resolve) => {
      swing.on('event', (event) => event === this.readyToFallEvent && resolve());
      swing.on('complete', () => resolve());
    });
    return Promise.race([ready, swing.done]);
  }
}
