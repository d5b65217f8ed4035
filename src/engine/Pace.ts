/** Milliseconds by which the refreshes of a screen come early or late. */
const JITTER = 2;

/** Chooses which refreshes of the screen become frames, so that fast screens do not cost more power than others. */
export class Pace {
  #due = 0;

  /** Whether the refresh at this time, in milliseconds, becomes one of `rate` frames a second. */
  takes(now: number, rate: number): boolean {
    const gap = 1000 / rate;
    const late = now - this.#due;
    if (late < -JITTER) return false;
    // If the screen's rate is a multiple of `rate`, the frames stay evenly spaced. Otherwise, only their average is
    // right.
    const isInTime = late < JITTER || late > gap;
    this.#due = (isInTime ? now : this.#due) + gap;
    return true;
  }
}
