import { system } from '#system/system';
import { time, type Handle } from '#system/time';
import { EventObject } from '../events/EventObject';

/** A countdown on the wall clock, in seconds. It runs from the moment it is made. */
export class Timer extends EventObject {
  static readonly EVENT_COMPLETE = 'complete';
  static readonly #live = new Set<Timer>();

  static {
    system.on('show', () => Timer.refresh());
  }

  readonly #duration: number;
  readonly #start: number;
  #timeout: Handle | null = null;

  /** The start is a date or in seconds since the epoch; without one, now. */
  constructor(duration = 0, start: Date | number | null = null) {
    super();
    this.#duration = duration;
    this.#start = (start instanceof Date ? start.getTime() / 1000 : start) || now();
    this.#arm();
  }

  /** The device holds time-outs while the page is hidden; this sets them right when it is back. */
  static refresh(): void {
    for (const timer of [...Timer.#live]) timer.#arm();
  }

  /** Whole seconds left. */
  getTime(): number {
    return Math.round(Math.max(0, this.#start + this.#duration - now()));
  }

  isComplete(): boolean {
    return this.getTime() === 0;
  }

  getDuration(): number {
    return this.#duration;
  }

  /** How many times the duration has passed since the start. */
  getMultipleDurationCount(): number {
    return Math.floor(Math.abs(now() - this.#start) / this.#duration);
  }

  destroy(): void {
    time.cancel(this.#timeout);
    Timer.#live.delete(this);
  }

  #arm(): void {
    time.cancel(this.#timeout);
    this.#timeout = time.timeout(() => this.#complete(), 1000 * this.getTime());
    Timer.#live.add(this);
  }

  #complete(): void {
    this.events.announce(Timer.EVENT_COMPLETE);
    this.destroy();
  }
}

const now = (): number => time.now() / 1000;
