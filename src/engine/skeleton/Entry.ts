import { Playhead } from '../clip/Playhead';
import { type Listener, Listeners } from '../nodes/Listeners';
import type { Motion } from './Motion';

/** Something that an entry has reached; told to its listeners when the whole frame is posed. */
export interface Notice {
  readonly entry: Entry;
  /** The event passed; none when a cycle ended. */
  readonly event?: string;
}

interface EntryOptions {
  name: string;
  loop: boolean;
  motion: Motion;
  /** Called when the time is written from outside. */
  onSeek: () => void;
}

/** One playing of an animation on a track. */
export class Entry {
  readonly name: string;
  readonly motion: Motion;
  loop: boolean;
  timeScale = 1;
  /** Settles at the end, or when something else takes the entry's place. */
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

  /** The time in the present cycle. */
  get trackTime(): number {
    return this.#head.time;
  }

  set trackTime(time: number) {
    this.#head.time = this.loop && time > this.end ? time % this.end : time;
    this.#ended = false;
    this.#onSeek();
  }

  /** At its end, and not about to begin again. */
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
   * Plays on and answers what is left of the time after the end: that of the animation or, for an entry that is
   * `leaving`, of the present cycle. Answers null when it has not come that far.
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
      // A motion without length passes once a frame.
      if (this.end === 0) return null;
      left = over;
    }
  }

  tell({ event }: Notice): void {
    if (event !== undefined) return this.#listeners.emit('event', event);
    this.#listeners.emit('complete', this);
    if (this.#ended) this.#settle();
  }

  /** Another entry, or nothing, takes its place. */
  leave(): void {
    this.#settle();
  }
}
