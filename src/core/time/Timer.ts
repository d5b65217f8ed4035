import { system } from '#system/system';
import { type Handle, time } from '#system/time';
import { EventObject } from '../events/EventObject';

/** A countdown in seconds by the device's clock. It starts when it is created. */
export class Timer extends EventObject {
  static readonly EVENT_COMPLETE = 'complete';
  static readonly #live = new Set<Timer>();

  static {
    system.on('show', () => Timer.refresh());
  }

  readonly #duration: number;
  #start: number;
  /** Whether the start was given. Only then is it corrected when the device's clock is set back. */
  readonly #hasStart: boolean;
  #isOver = false;
  #timeout: Handle | null = null;

  /**
   * The start is a date or seconds since the epoch; the default is now. If a given start lies in the future, because
   * the device's clock was wrong, it is replaced by the present time. Otherwise the countdown would last too long.
   */
  constructor(duration = 0, start: Date | number | null = null) {
    super();
    const given = start instanceof Date ? start.getTime() / 1000 : start;
    this.#duration = duration;
    this.#hasStart = Boolean(given);
    this.#start = given || now();
    this.#arm();
  }

  /** Corrects all countdowns after the page was hidden, since devices delay time-outs then. */
  static refresh(): void {
    for (const timer of [...Timer.#live]) timer.#arm();
  }

  /** Whole seconds left. */
  getTime(): number {
    return this.#isOver ? 0 : Math.round(Math.max(0, this.#begin + this.#duration - now()));
  }

  isComplete(): boolean {
    return this.getTime() === 0;
  }

  getDuration(): number {
    return this.#duration;
  }

  /** How many times the duration has passed since the start. */
  getMultipleDurationCount(): number {
    return Math.floor(Math.abs(now() - this.#begin) / this.#duration);
  }

  destroy(): void {
    time.cancel(this.#timeout);
    Timer.#live.delete(this);
  }

  get #begin(): number {
    if (this.#hasStart) this.#start = Math.min(this.#start, now());
    return this.#start;
  }

  #arm(): void {
    time.cancel(this.#timeout);
    this.#timeout = time.timeout(() => this.#complete(), 1000 * this.getTime());
    Timer.#live.add(this);
  }

  #complete(): void {
    this.#isOver = true;
    this.events.announce(Timer.EVENT_COMPLETE);
    this.destroy();
  }
}

const now = (): number => time.now() / 1000;
