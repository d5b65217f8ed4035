import { ClipPlayer } from '#engine/clip/ClipPlayer';
import type { Node } from '#engine/nodes/Node';
import { NodeAnimation } from './NodeAnimation';

export interface ClipAnimationOptions {
  /** Leaves the clips playing that the node plays already. */
  additive?: boolean;
  /** Ends as soon as the clip begins, which one that repeats for ever needs. */
  resolveImmediate?: boolean;
}

/** Plays a clip that the node's player knows. */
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
