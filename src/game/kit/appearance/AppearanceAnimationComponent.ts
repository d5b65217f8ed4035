import type { Clip } from '#engine/clip/Clip';
import { Component } from '#engine/nodes/Component';
import { AnimationPromiseComponent } from './AnimationPromiseComponent';

/** Shows and hides its node with one clip for each. Delays are in seconds. */
export class AppearanceAnimationComponent extends Component {
  static override readonly requires = [AnimationPromiseComponent];

  showClip: Clip | null = null;
  showDelay = 0;
  hideClip: Clip | null = null;
  hideDelay = 0;
  hideOnLoad = false;

  override onLoad(): void {
    if (this.hideOnLoad) this.node.opacity = 0;
  }

  /** Ends the clip, so that its promise resolves when the node is deactivated or destroyed. */
  override onDisable(): void {
    this.#player.abort();
  }

  show(): Promise<void> {
    return this.#run(this.showClip, this.showDelay);
  }

  hide(): Promise<void> {
    return this.#run(this.hideClip, this.hideDelay);
  }

  async #run(clip: Clip | null, delay: number): Promise<void> {
    if (!this.node.activeInHierarchy) return;
    this.#player.abort();
    if (clip) await this.#player.run({ clip, delay });
  }

  get #player(): AnimationPromiseComponent {
    return this.node.need(AnimationPromiseComponent);
  }
}
