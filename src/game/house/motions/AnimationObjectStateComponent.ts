import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { VisibilityObjectStateComponent } from './VisibilityObjectStateComponent';

/** Keys of the animation controller. The animations are played one after another. */
interface StateAnimation {
  /** Played when the map opens with the object in this state or, for `exitAnimations`, in another one. */
  readonly onState?: readonly string[];
  /** Played when the state changes during the game. */
  readonly onTransition?: readonly string[];
}

/**
 * Shows a state of an object by animations.
 * @waiting for a thing of the map that moves by itself
 */
export class AnimationObjectStateComponent extends VisibilityObjectStateComponent {
  /** By default, the controller of the object's own node plays the animations. */
  animationController: AnimationControllerComponent | null = null;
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
    for (const key of animate ? onTransition : onState)
      await (this.animationController ?? this.node.need(AnimationControllerComponent)).run(key);
  }
}
