import type { Entry, Notice } from './Entry';

interface Waiting {
  readonly entry: Entry;
  delay: number;
}

/** The current animation of one track, and the queue of those that follow. */
export class Track {
  #current: Entry | null = null;
  /** Whether the current entry has ended its cycle and only goes on during the delay of the next one. */
  #cycleEnded = false;
  #waiting: Waiting[] = [];

  get current(): Entry | null {
    return this.#current;
  }

  /** Whether nothing moves and nothing is queued. */
  get isResting(): boolean {
    return this.#waiting.length === 0 && (this.#current?.isResting ?? true);
  }

  set(entry: Entry): void {
    this.#dropWaiting();
    this.#begin(entry);
  }

  /** Queues an entry. It begins `delay` seconds after the current cycle of the one before it. */
  add(entry: Entry, delay: number): void {
    if (this.#free && !this.#waiting.length && delay <= 0) this.#begin(entry);
    else this.#waiting.push({ entry, delay });
  }

  /** Removes all entries. The pose stays as it is. */
  clear(): void {
    this.#dropWaiting();
    this.#current?.leave();
    this.#current = null;
  }

  advance(seconds: number, notices: Notice[]): void {
    let left = seconds;
    for (;;) {
      const next = this.#waiting[0];
      if (next && this.#free) {
        const pause = Math.min(Math.max(next.delay, 0), left);
        if (pause > 0) this.#current?.advance(pause, false, notices);
        next.delay -= pause;
        left -= pause;
        if (next.delay > 0) return;
        this.#waiting.shift();
        this.#begin(next.entry);
      } else {
        const over = this.#current?.advance(left, next !== undefined, notices) ?? null;
        if (!next || over === null) return;
        this.#cycleEnded = true;
        left = over;
      }
    }
  }

  get #free(): boolean {
    return !this.#current || this.#current.completed || this.#cycleEnded;
  }

  #begin(entry: Entry): void {
    this.#current?.leave();
    this.#current?.motion.reset();
    this.#current = entry;
    this.#cycleEnded = false;
  }

  #dropWaiting(): void {
    for (const { entry } of this.#waiting.splice(0)) entry.leave();
  }
}
