import { now } from '#core/time/now';
import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    timer: TimerComponent;
  }
}

export interface TimerOptions {
  startTime?: number;
  duration?: number;
  skipDuration?: number;
}

/** A countdown in milliseconds of the wall clock, which goes on while the game is closed. */
export class TimerComponent extends Component {
  static readonly KEY = 'timer';

  #startTime: number;
  duration: number;
  /** The milliseconds by which the timer has been shortened. */
  skipDuration: number;

  constructor({ startTime, duration = 0, skipDuration = 0 }: TimerOptions = {}) {
    super();
    this.#startTime = startTime || now();
    this.duration = duration;
    this.skipDuration = skipDuration;
  }

  /**
   * Never later than now. If the device's clock was ahead when the timer started, the player would otherwise wait too
   * long.
   */
  get startTime(): number {
    return (this.#startTime = Math.min(this.#startTime, now()));
  }

  get totalDuration(): number {
    return this.duration - this.skipDuration;
  }

  get timeLeft(): number {
    return Math.max(this.startTime + this.totalDuration - now(), 0);
  }

  /** From 0 at the start to 1 when expired. */
  get progress(): number {
    const { timeLeft } = this;
    return timeLeft === 0 ? 1 : Math.max(1 - timeLeft / this.totalDuration, 0);
  }

  get isExpired(): boolean {
    return this.timeLeft === 0;
  }

  /** Makes the timer expire now. */
  complete(): void {
    this.skipDuration = Number.MAX_VALUE;
  }

  override serialize(): Required<TimerOptions> {
    const { startTime, duration, skipDuration } = this;
    return { startTime, duration, skipDuration };
  }
}
