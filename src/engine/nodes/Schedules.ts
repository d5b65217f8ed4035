import { attempt } from '../errors';
import { frames, HAIR } from '../frames';

export interface ScheduleOptions {
  /** How often the function is called; without end if not given. */
  times?: number;
  /** Seconds before the first call; the interval if not given. */
  delay?: number;
}

interface Entry {
  readonly interval: number;
  readonly since: number;
  left: number;
  due: number;
  passed: number;
}

const awake = new Set<Schedules>();

/** The schedules of one component. Their time only passes while the component is active. */
export class Schedules {
  readonly #entries = new Map<(dt: number) => unknown, Entry>();
  readonly #owner: object;
  #isAwake = false;
  /** The last frame handled. After a change of activity during a frame, `tick` is called twice in it. */
  #frame = 0;

  constructor(owner: object) {
    this.#owner = owner;
  }

  set isAwake(value: boolean) {
    this.#isAwake = value;
    this.#enter();
  }

  add(
    fn: (dt: number) => unknown,
    interval: number,
    { times = Infinity, delay = interval }: ScheduleOptions,
  ) {
    this.#entries.delete(fn);
    if (times > 0)
      this.#entries.set(fn, { interval, since: frames.count, left: times, due: delay, passed: 0 });
    this.#enter();
  }

  remove(fn?: (dt: number) => unknown): void {
    if (fn) this.#entries.delete(fn);
    else this.#entries.clear();
    this.#enter();
  }

  tick(dt: number): void {
    if (this.#frame === frames.count) return;
    this.#frame = frames.count;
    for (const [fn, entry] of this.#entries) {
      if (!this.#isAwake) return;
      if (entry.since === frames.count) continue;
      entry.passed += dt;
      entry.due -= dt;
      if (entry.due > HAIR) continue;
      const passed = entry.passed;
      entry.passed = 0;
      // One call per frame: further ones that are due are skipped, and the rest of the time counts for the next.
      if (entry.interval > 0) while (entry.due <= HAIR) entry.due += entry.interval;
      if (--entry.left <= 0) this.remove(fn);
      attempt(fn, this.#owner, passed);
    }
  }

  #enter(): void {
    if (this.#isAwake && this.#entries.size > 0) awake.add(this);
    else awake.delete(this);
  }
}

frames.on('schedule', (dt) => {
  if (dt > 0) for (const schedules of awake) schedules.tick(dt);
});
