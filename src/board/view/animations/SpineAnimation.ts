import type { Node } from '#engine/nodes/Node';
import type { Entry } from '#engine/skeleton/Entry';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { ArtAnimation } from './ArtAnimation';

export interface SpineAnimationOptions {
  /** By default, the default animation of the skeleton. */
  animationName?: string;
  skin?: string;
  track?: number;
  /** Whether the skeleton repeats it for ever. The board does not wait for that. */
  loop?: boolean;
  /** Whether an animation that is already playing continues, and does not start again. */
  playOnce?: boolean;
  /** Whether the current animation of the track is interrupted. */
  overrideCurrent?: boolean;
  /** Whether the node is mirrored until the next animation of the track. */
  mirror?: boolean;
  /** The duration in seconds. */
  animationTime?: number;
  /** The speed, if there is no `animationTime`. */
  timeScale?: number;
  /** The event of the skeleton at which the next animation of the board may start. */
  event?: string;
}

/** The horizontal scale of the node before it was mirrored, by animation. */
const scaleBefore = new WeakMap<Entry, number>();

/** Plays an animation of the node's skeleton. */
export class SpineAnimation extends ArtAnimation {
  readonly #options: SpineAnimationOptions;

  constructor(node: Node | null, options: SpineAnimationOptions = {}) {
    super(node);
    this.#options = options;
  }

  protected override play(node: Node): Promise<void> | null {
    const skeleton = node.getComponent(Skeleton);
    if (!skeleton) {
      console.warn(`SpineAnimation target is null: ${node.name}`);
      return null;
    }
    const { track = 0, skin, loop = false, playOnce, overrideCurrent = true, event } = this.#options;
    const name = this.#options.animationName || skeleton.defaultAnimation;
    const current = skeleton.current(track);
    if (current && !current.completed && !overrideCurrent) return null;
    if (skin) skeleton.setSkin(skin);
    // This includes an animation that has ended, so that an open lid stays open.
    if (playOnce && current?.name === name) return current.loop ? null : current.done;
    const before = current && scaleBefore.get(current);
    if (before) node.scaleX = Math.abs(node.scaleX) * Math.sign(before);
    const entry = skeleton.setAnimation(track, name, loop);
    if (!entry) {
      console.warn(`Not found track or track is empty by name: ${name}`);
      return null;
    }
    this.#adjust(entry, node);
    if (loop || entry.end === 0) return null;
    if (event) entry.on('event', (passed) => passed === event && this.finish());
    return entry.done;
  }

  #adjust(entry: Entry, node: Node): void {
    const { mirror, animationTime, timeScale = 1 } = this.#options;
    if (mirror) {
      scaleBefore.set(entry, node.scaleX);
      node.scaleX = -node.scaleX;
    }
    entry.timeScale = animationTime ? (entry.end - entry.start) / animationTime : timeScale;
  }
}
