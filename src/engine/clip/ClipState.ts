import { Listeners } from '../nodes/Listeners';
import type { Clip } from './Clip';
import { Playhead } from './Playhead';

/** "lastframe": a repetition has ended; "finished": the last one has; "stopped": it has ended for whatever reason. */
export type ClipEvent = 'lastframe' | 'finished' | 'stopped';

export interface ClipStage {
  /** Sets all properties of the clip to their values at that time. */
  pose(time: number): void;
  /** Called when the clip reaches one of its events. */
  pass(name: string): void;
  tell(event: ClipEvent): void;
}

/** A clip that plays or has played; each start makes a new one. */
export class ClipState {
  /** Seconds to wait before it goes on. */
  delay = 0;
  repeat: number;
  /** Resolves when the clip has ended or was stopped. */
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

  /** Setting it updates the animated properties at once, also after the clip has ended. */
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
      // A clip of duration 0 is repeated once a frame, not endlessly within one.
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
