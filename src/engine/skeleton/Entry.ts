import { Playhead } from '../clip/Playhead';
import { type Listener, Listeners } from '../nodes/Listeners';
import type { Motion } from './Motion';

/** An event or the end of a cycle that an entry has reached. Listeners are called after the figure has been updated. */
export interface Notice {
  readonly entry: Entry;
  /** The event that was reached; undefined for the end of a cycle. */
  readonly event?: string;
}

interface EntryOptions {
  name: string;
  loop: boolean;
  motion: Motion;
  /** Called when `trackTime` is set. */
  onSeek: () => void;
}

/** An animation that plays, has played or waits on a track; each start makes a new one. */
export class Entry {
  readonly name: string;
  readonly motion: Motion;
  loop: boolean;
  timeScale = 1;
  /** Resolves when the animation has ended, or was replaced by another one. */
  readonly done: Promise<void>;

  readonly #onSeek: () => void;
  readonly #listeners = new Listeners();
  #settle: () => void = () => {};
  readonly #head: Playhead;
  #ended = false;

  constructor({ name, loop, motion, onSeek }: EntryOptions) {
    this.name = name;
    this.loop = loop;
    this.motion = motion;
    this.#onSeek = onSeek;
    this.#head = new Playhead(motion.duration, motion.events);
    this.done = new Promise((resolve) => (this.#settle = resolve));
  }

  get start(): number {
    return 0;
  }

  get end(): number {
    return this.motion.duration;
  }

  /** Seconds since the start of the current cycle. */
  get trackTime(): number {
    return this.#head.time;
  }

  set trackTime(time: number) {
    this.#head.time = this.loop && time > this.end ? time % this.end : time;
    this.#ended = false;
    this.#onSeek();
  }

  /** Whether it has ended and does not loop. */
  get completed(): boolean {
    return this.#ended || (!this.loop && this.end > 0 && this.trackTime >= this.end);
  }

  get isResting(): boolean {
    return this.#ended || this.timeScale <= 0;
  }

  on(type: 'event', fn: (event: string) => unknown): void;
  on(type: 'complete', fn: (entry: Entry) => unknown): void;
  on(type: 'event' | 'complete', fn: Listener): void {
    this.#listeners.add(type, fn, undefined, false);
  }

  /**
   * Goes on by some seconds. Returns the seconds left over after the end, or null if the end was not reached. For an
   * entry that is `leaving`, since another one waits, the end is that of the current cycle.
   */
  advance(seconds: number, leaving: boolean, notices: Notice[]): number | null {
    if (this.isResting) return null;
    let left = seconds * this.timeScale;
    for (;;) {
      const passed: string[] = [];
      const over = this.#head.advance(left, passed);
      for (const event of passed) notices.push({ entry: this, event });
      if (over === null) return null;
      notices.push({ entry: this });
      this.#ended = !this.loop;
      if (this.loop) this.#head.time = 0;
      if (this.#ended || leaving) return over / this.timeScale;
      // An animation of duration 0 is repeated once a frame, not endlessly within one.
      if (this.end === 0) return null;
      left = over;
    }
  }

  tell({ event }: Notice): void {
    if (event !== undefined) return this.#listeners.emit('event', event);
    this.#listeners.emit('complete', this);
    if (this.#ended) this.#settle();
  }

  /** Called when the entry is replaced or removed. */
  leave(): void {
    this.#settle();
  }
}
