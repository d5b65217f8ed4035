import { Listeners } from '../nodes/Listeners';
import type { Clip } from './Clip';
import { Playhead } from './Playhead';

/** The end of each pass; the end of the last one; the very end, however it came. */
export type ClipEvent = 'lastframe' | 'finished' | 'stopped';

export interface ClipStage {
  /** Shows the clip as it stands at that time. */
  pose(time: number): void;
  /** An event of the clip is passed. */
  pass(name: string): void;
  tell(event: ClipEvent): void;
}

/** One playing of a clip. */
export class ClipState {
  /** Seconds to wait before it goes on. */
  delay = 0;
  repeat: number;
  /** Settles at the very end. */
  readonly done: Promise<void>;
  readonly #stage: ClipStage;
  readonly #head: Playhead;
  readonly #listeners = new Listeners();
  #settle!: () => void;
  #passes = 0;
  #isPlaying = true;

  constructor(clip: Clip, from: number, stage: ClipStage) {
    this.repeat = clip.repeat ?? 1;
    this.#stage = stage;
    this.#head = new Playhead(clip.duration, clip.events ?? []);
    this.done = new Promise((resolve) => (this.#settle = resolve));
    this.time = from;
  }

  get duration(): number {
    return this.#head.duration;
  }

  get playing(): boolean {
    return this.#isPlaying;
  }

  get time(): number {
    return this.#head.time;
  }

  /** Shows the pose at once, also after the end. */
  set time(time: number) {
    this.#head.time = time;
    this.#stage.pose(this.#head.time);
  }

  once(event: ClipEvent, fn: () => unknown): void {
    this.#listeners.add(event, fn, undefined, true);
  }

  stop(): void {
    if (!this.#isPlaying) return;
    this.#isPlaying = false;
    this.#tell('stopped');
    this.#settle();
  }

  advance(seconds: number): void {
    let left = seconds - this.delay;
    this.delay = Math.max(0, -left);
    while (left > 0 && this.#isPlaying) {
      const passed: string[] = [];
      const over = this.#head.advance(left, passed);
      this.#stage.pose(this.#head.time);
      for (const name of passed) if (this.#isPlaying) this.#stage.pass(name);
      if (over === null || !this.#isPlaying) return;
      this.#endPass();
      // A clip without length passes once a frame.
      left = this.duration > 0 ? over : 0;
    }
  }

  #endPass(): void {
    this.#passes++;
    const isLast = this.#passes >= this.repeat;
    if (!isLast) this.#head.time = 0;
    this.#tell('lastframe');
    if (!isLast || !this.#isPlaying) return;
    this.#tell('finished');
    this.stop();
  }

  #tell(event: ClipEvent): void {
    this.#listeners.emit(event);
    this.#stage.tell(event);
  }
}
