import type { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { Component } from '#engine/nodes/Component';
import type { Skeleton } from '#engine/skeleton/Skeleton';
import { playOn } from './playOn';

/** Swings, and falls when it is told to: not in the middle of a swing. */
export class ChandelierAnimationViewComponent extends Component {
  spine: Skeleton | null = null;
  animationComponent: AnimationControllerComponent | null = null;
  /** Of the controller. */
  fallAnimationKey = 'fall';
  /** Of the skeleton, where a swing can pass into the fall. */
  readyToFallEvent = 'ready_to_fall';

  /** Resolves when it lies on the ground. */
  async triggerFall(): Promise<void> {
    const { spine, animationComponent, fallAnimationKey } = this;
    if (!spine || !animationComponent) return;
    await playOn(spine.node, () => this.#endOfSwing(spine));
    await animationComponent.run(fallAnimationKey);
  }

  /** The end of the animation will do if the event does not come. */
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
