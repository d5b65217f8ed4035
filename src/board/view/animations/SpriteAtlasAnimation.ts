import type { Node } from '#engine/nodes/Node';
import { ArtAnimation } from './ArtAnimation';
import { type FrameOptions, SpriteAtlasAnimationComponent } from './SpriteAtlasAnimationComponent';

export interface SpriteAtlasAnimationOptions extends FrameOptions {
  /** The next animation of the board may start at once. */
  resolveImmediate?: boolean;
  /** Whether what the node plays already gives way. */
  overrideCurrent?: boolean;
}

/** Steps the node's sprite through pictures. */
export class SpriteAtlasAnimation extends ArtAnimation {
  readonly #player: SpriteAtlasAnimationComponent | null;
  readonly #options: SpriteAtlasAnimationOptions;

  constructor(node: Node | null, options: SpriteAtlasAnimationOptions = {}) {
    super(node);
    this.#player = node?.getComponent(SpriteAtlasAnimationComponent) ?? null;
    // A record of its own, by which it knows whether the player still plays it.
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
