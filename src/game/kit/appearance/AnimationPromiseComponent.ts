import type { Clip } from '#engine/clip/Clip';
import { ClipPlayer } from '#engine/clip/ClipPlayer';

export interface ClipRun {
  /** The player's default clip if not given. */
  readonly clip?: Clip;
  /** Seconds into the clip. */
  readonly startTime?: number;
  /** Seconds before the clip starts. */
  readonly delay?: number;
}

/** A clip can have an event of this name at the moment from which on nobody needs to wait for it. */
const END = 'onAnimationEnd';

/** Plays clips that others wait for. */
export class AnimationPromiseComponent extends ClipPlayer {
  #resolve: (() => void) | null = null;

  /** Resolves at the end of the clip's first pass, at its event "onAnimationEnd", or when the clip is stopped. */
  run({ clip, startTime, delay = 0 }: ClipRun = {}): Promise<void> {
    if (clip) this.add(clip);
    // This stops the clip before it, whose run resolves.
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
