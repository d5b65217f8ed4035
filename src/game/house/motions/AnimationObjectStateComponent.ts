import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { VisibilityObjectStateComponent } from './VisibilityObjectStateComponent';

/** Keys of the animation controller, played one after another. */
interface StateAnimation {
  /** When the map opens in this state, or without it. */
  readonly onState?: readonly string[];
  /** When the state changes in play. */
  readonly onTransition?: readonly string[];
}

/**
 * A look that moves by itself: its node has an animation controller.
 * @waiting for a thing of the map that moves by itself
 */
export class AnimationObjectStateComponent extends VisibilityObjectStateComponent {
  enterAnimations: StateAnimation = {};
  exitAnimations: StateAnimation = {};

  override async enterState(animate = true): Promise<void> {
    await super.enterState(animate);
    if (this.hasEnter) await this.#run(this.enterAnimations, animate);
  }

  override async exitState(animate = true): Promise<void> {
    if (this.hasExit) await this.#run(this.exitAnimations, animate);
    await super.exitState(animate);
  }

  async #run({ onState = [], onTransition = [] }: StateAnimation, animate: boolean): Promise<void> {
    const controller = this.node.need(AnimationControllerComponent);
    for (const key of animate ? onTransition : onState) await controller.run(key);
  }
}
