import type { Node } from '#engine/nodes/Node';
import { EntityViewComponent } from '../EntityViewComponent';
import { AnimationControllerComponent } from './AnimationControllerComponent';
import { NodeAnimation } from './NodeAnimation';

/** Plays an animation of a decorator of an item, such as its glow. */
export class DecoratorAnimation extends NodeAnimation {
  readonly #decorator: string;
  readonly #animationKey: string;

  constructor(node: Node, decorator: string, animationKey: string) {
    super(node);
    this.#decorator = decorator;
    this.#animationKey = animationKey;
  }

  protected override play(node: Node): Promise<void> | null {
    const decorator = node.getComponent(EntityViewComponent)?.getDecorator(this.#decorator);
    if (!decorator) return null;
    const controller = decorator.getComponent(AnimationControllerComponent);
    if (!controller) console.warn(`Not found AnimationControllerComponent: ${this.#decorator}`);
    return controller && controller.run(this.#animationKey);
  }
}
