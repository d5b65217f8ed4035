import { HAIR } from '../frames';

export interface TimedEvent {
  /** Seconds from the start; 0 when not given. */
  readonly time?: number;
  readonly name: string;
}

/** A time that runs from 0 to its duration, past events on its way. */
export class Playhead {
  #time = 0;
  #nextEvent = 0;

  constructor(
    readonly duration: number,
    /** In the order of time. */
    readonly events: readonly TimedEvent[],
  ) {}

  get time(): number {
    return this.#time;
  }

  /** Events before the new time count as passed, one at that very time is still to come. */
  set time(time: number) {
    this.#time = Math.min(Math.max(time, 0), this.duration);
    const next = this.events.findIndex((event) => (event.time ?? 0) >= this.#time);
    this.#nextEvent = next < 0 ? this.events.length : next;
  }

  /** Moves on and adds what it passes to `passed`. Answers the time left over after the end, null before it. */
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
