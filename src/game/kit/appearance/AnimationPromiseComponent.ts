import type { Clip } from '#engine/clip/Clip';
import { ClipPlayer } from '#engine/clip/ClipPlayer';

export interface ClipRun {
  /** The default is the clip player's default clip. */
  readonly clip?: Clip;
  /** The time within the clip at which it begins, in seconds. */
  readonly startTime?: number;
  /** The time before the clip begins, in seconds. */
  readonly delay?: number;
}

/** An event of a clip. The promise for the clip resolves at this event instead of the end. */
const END = 'onAnimationEnd';

/** Plays clips and returns promises for their end. */
export class AnimationPromiseComponent extends ClipPlayer {
  #resolve: (() => void) | null = null;

  /** Resolves at the end of the clip's first pass, at its event "onAnimationEnd", or when the clip is stopped. */
  run({ clip, startTime, delay = 0 }: ClipRun = {}): Promise<void> {
    if (clip) this.add(clip);
    // This stops the previous clip, so its promise resolves.
    const state = this.play(clip?.name, startTime);
    if (!state) return Promise.resolve();
    state.delay = delay;
    const hasEvent = (clip ?? this.defaultClip)?.events?.some(({ name }) => name === END);
    state.once(hasEvent ? 'stopped' : 'lastframe', () => this.onAnimationEnd());
    state.once('stopped', () => this.onAnimationEnd());
    return new Promise((resolve) => (this.#resolve = resolve));
  }

  onAnimationEnd(): void {
    this.#resolve?.();
    this.#resolve = null;
  }

  abort(): void {
    this.stop();
    this.onAnimationEnd();
  }

  protected override onClipEvent(name: string): void {
    if (name === END) this.onAnimationEnd();
  }
}
