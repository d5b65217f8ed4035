import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { Component } from '#engine/nodes/Component';

/**
 * Starts an animation of its node, or the animators below it one after another.
 * @waiting for a row whose entries come in one after another
 */
export class LayoutInterfaceAnimatorComponent extends Component {
  startOnLoad = false;
  /** Whether it starts the animators below its node instead of an animation of its own. */
  animateChildren = false;
  /** Seconds before the animation, or between the beginnings of two animators. */
  delay = 0;
  /** The key of an animation in the node's animation controller. */
  animationKey = '';

  override onLoad(): void {
    if (this.startOnLoad) this.startAnimations();
  }

  startAnimations(): void {
    if (this.animateChildren)
      this.node
        .findComponents(LayoutInterfaceAnimatorComponent, { self: false })
        .forEach((part, i) => this.scheduleOnce(() => part.startAnimations(), this.delay * i));
    else if (this.delay > 0) this.scheduleOnce(this.#run, this.delay);
    else this.#run();
  }

  readonly #run = (): void =>
    void this.node.getComponent(AnimationControllerComponent)?.run(this.animationKey);
}
