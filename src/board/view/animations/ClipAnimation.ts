import { ClipPlayer } from '#engine/clip/ClipPlayer';
import type { Node } from '#engine/nodes/Node';
import { NodeAnimation } from './NodeAnimation';

export interface ClipAnimationOptions {
  /** Whether other clips of the node continue. */
  additive?: boolean;
  /** Whether the animation ends when the clip starts. The board would wait for ever for a clip that repeats. */
  resolveImmediate?: boolean;
}

/** Plays a clip of the node's `ClipPlayer`. */
export class ClipAnimation extends NodeAnimation {
  readonly #player: ClipPlayer | null;
  readonly #clip: string;
  readonly #options: ClipAnimationOptions;

  constructor(node: Node | null, clip: string, options: ClipAnimationOptions = {}) {
    super(node);
    this.#player = node?.getComponent(ClipPlayer) ?? null;
    this.#clip = clip;
    this.#options = options;
  }

  protected override play(): Promise<void> | null {
    const { additive, resolveImmediate } = this.#options;
    const state = additive ? this.#player?.playAdditive(this.#clip) : this.#player?.play(this.#clip);
    return state && !resolveImmediate ? state.done : null;
  }

  override stop(resetToStart = true): Promise<void> {
    const state = this.#player?.state(this.#clip);
    state?.stop();
    if (state && resetToStart) state.time = 0;
    return super.stop();
  }
}
