import { Component } from '#engine/nodes/Component';
import { Skeleton } from '#engine/skeleton/Skeleton';

/** Lets a figure stand as one of its animations begins. */
export class FirstFrameSpineComponent extends Component {
  static override readonly requires = [Skeleton];

  /** The one that it plays, if none is given. */
  animation = '';

  override onLoad(): void {
    const skeleton = this.node.need(Skeleton);
    const name = this.animation || skeleton.current(0)?.name;
    if (!name) return;
    skeleton.setAnimation(0, name);
    skeleton.clearTracks();
  }
}
