import type { Node } from '#engine/nodes/Node';
import { ArtAnimation } from './ArtAnimation';
import { type FrameOptions, SpriteAtlasAnimationComponent } from './SpriteAtlasAnimationComponent';

export interface SpriteAtlasAnimationOptions extends FrameOptions {
  /** Whether the next animation of the board may start at once. */
  resolveImmediate?: boolean;
  /** Whether the current pictures of the node are interrupted. */
  overrideCurrent?: boolean;
}

/** Shows a series of pictures on the node's sprite. */
export class SpriteAtlasAnimation extends ArtAnimation {
  readonly #player: SpriteAtlasAnimationComponent | null;
  readonly #options: SpriteAtlasAnimationOptions;

  constructor(node: Node | null, options: SpriteAtlasAnimationOptions = {}) {
    super(node);
    this.#player = node?.getComponent(SpriteAtlasAnimationComponent) ?? null;
    // Copy the record: `active` recognises by the copy whether the player still plays this animation.
    this.#options = { ...options };
  }

  override get active(): boolean {
    return this.#player?.options === this.#options;
  }

  protected override play(): Promise<void> | null {
    const { resolveImmediate, overrideCurrent = true } = this.#options;
    if (!this.#player || (this.#player.isPlayingNow() && !overrideCurrent)) return null;
    const playing = this.#player.run(this.#options);
    if (resolveImmediate) this.finish();
    return playing;
  }

  override stop(reset = false): Promise<void> {
    if (this.active) this.#player?.stop(reset);
    return super.stop();
  }
}
