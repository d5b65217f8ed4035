import { HAIR } from '../frames';

export interface TimedEvent {
  /** Seconds from the start; 0 when not given. */
  readonly time?: number;
  readonly name: string;
}

/** A position that moves from 0 to the duration and reports the events that it passes. */
export class Playhead {
  #time = 0;
  #nextEvent = 0;

  constructor(
    readonly duration: number,
    /** Sorted by time. */
    readonly events: readonly TimedEvent[],
  ) {}

  get time(): number {
    return this.#time;
  }

  /** When it is set, events before the new time are skipped; one at exactly that time is still reported. */
  set time(time: number) {
    this.#time = Math.min(Math.max(time, 0), this.duration);
    const next = this.events.findIndex((event) => (event.time ?? 0) >= this.#time);
    this.#nextEvent = next < 0 ? this.events.length : next;
  }

  /**
   * Moves on and adds the names of the events that it passes to `passed`. Returns the seconds left over if the end was
   * reached, else null.
   */
  advance(seconds: number, passed: string[]): number | null {
    const rest = this.duration - this.#time;
    const isLast = seconds >= rest - HAIR;
    this.#time = isLast ? this.duration : this.#time + seconds;
    for (let event = this.events[this.#nextEvent]; event; event = this.events[++this.#nextEvent]) {
      if ((event.time ?? 0) > this.#time) break;
      passed.push(event.name);
    }
    return isLast ? Math.max(0, seconds - rest) : null;
  }
}
