import { Component } from '#engine/nodes/Component';
import type { Skeleton } from '#engine/skeleton/Skeleton';
import { random } from '#system/random';
import { playOn } from './playOn';

/**
 * An effect that is an animation of a skeleton. It is played once, and invisible before that.
 * @waiting for a figure or an effect that is drawn as a skeleton
 */
export class SpineAnimationViewComponent extends Component {
  skeleton: Skeleton | null = null;
  animationKey = 'putDown';

  override onLoad(): void {
    if (this.skeleton) this.skeleton.node.active = false;
  }

  async run(): Promise<void> {
    const { skeleton, animationKey } = this;
    if (!skeleton) return;
    skeleton.node.active = true;
    await playOn(skeleton.node, () => skeleton.addAnimation(0, animationKey)?.done ?? null);
  }
}

/**
 * Rotates and mirrors the effect randomly.
 * @waiting for a figure or an effect that is drawn as a skeleton
 */
export class MergeEffectAnimationViewComponent extends SpineAnimationViewComponent {
  override async run(): Promise<void> {
    const node = this.skeleton?.node;
    const side = () => (random() < 0.5 ? -1 : 1);
    if (node) {
      node.angle = random() * 360;
      node.setScale(node.scaleX * side(), node.scaleY * side());
    }
    await super.run();
  }
}
