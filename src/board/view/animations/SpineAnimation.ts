import type { Node } from '#engine/nodes/Node';
import type { Entry } from '#engine/skeleton/Entry';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { ArtAnimation } from './ArtAnimation';

export interface SpineAnimationOptions {
  /** The skeleton's default animation when not given. */
  animationName?: string;
  skin?: string;
  track?: number;
  /** Plays for ever; the animation ends as soon as it starts. */
  loop?: boolean;
  /** Goes on with what plays if that is the same. */
  playOnce?: boolean;
  /** Whether what plays on the track gives way before its end. */
  overrideCurrent?: boolean;
  /** Turned over, until the next animation of the track. */
  mirror?: boolean;
  /** Seconds that one pass is to take. */
  animationTime?: number;
  /** Speed, without `animationTime`. */
  timeScale?: number;
  /** The next animation of the board may start at this event of the skeleton. */
  event?: string;
}

/** Which way the node looked before a playing turned it over. */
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
    // Also when it has ended: a lid that is open stays open.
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
