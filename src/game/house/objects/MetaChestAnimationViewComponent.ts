import type { ClipPlayer } from '#engine/clip/ClipPlayer';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { playOn } from '#game/kit/effects/playOn';
import { fade } from '#game/kit/visibility/fade';

/**
 * A chest that jumps, and fades out when it is empty.
 * @waiting for a chest on the map that opens
 */
export class MetaChestAnimationViewComponent extends Component {
  /** A player whose default clip is the jump. */
  jumpAnimation: ClipPlayer | null = null;
  finalStateNode: Node | null = null;

  jump(): Promise<void> {
    return this.#play(0);
  }

  /** Shows the end of the jump at once. */
  teleport(): Promise<void> {
    return this.#play(this.jumpAnimation?.defaultClip?.duration ?? 0);
  }

  hide(): Promise<void> {
    return this.#fade(0.25);
  }

  instantHide(): Promise<void> {
    return this.#fade(0);
  }

  async #play(from: number): Promise<void> {
    const player = this.jumpAnimation;
    if (player) await playOn(player.node, () => player.play(undefined, from)?.done ?? null);
  }

  async #fade(seconds: number): Promise<void> {
    if (this.finalStateNode) await fade(this.finalStateNode, false, seconds);
  }
}
