import { Component } from '#engine/nodes/Component';
import { Skeleton } from '#engine/skeleton/Skeleton';

/**
 * Shows the first frame of an animation.
 * @waiting for a skeleton that stands still until it is needed
 */
export class FirstFrameSpineComponent extends Component {
  static override readonly requires = [Skeleton];

  /** If this is empty, the current animation is used. */
  animation = '';

  override onLoad(): void {
    const skeleton = this.node.need(Skeleton);
    const name = this.animation || skeleton.current(0)?.name;
    if (!name) return;
    skeleton.setAnimation(0, name);
    skeleton.clearTracks();
  }
}
