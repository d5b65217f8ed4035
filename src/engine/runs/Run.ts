import { errors } from '../errors';
import { frames, HAIR } from '../frames';
import type { Step } from './Step';

export type Tag = number | string;

const byTarget = new WeakMap<object, Set<Run>>();
/** The runs that are not paused, in the order in which they were started. */
const playing = new Set<Run>();
let phase = 0;

/** A step that is being played on a target. `done` resolves when it ends, for whatever reason. */
export class Run {
  readonly done: Promise<void>;
  readonly tag: Tag | undefined;
  readonly #target: object;
  readonly #play: (time: number) => void;
  readonly #duration: number;
  #finish!: () => void;
  #isRunning = true;
  #time = 0;
  /** The last "run" phase that this run took part in. One that is started within a phase begins with the next. */
  #phase = phase;

  constructor(target: object, step: Step, tag?: Tag) {
    this.tag = tag;
    this.#target = target;
    this.done = new Promise((resolve) => (this.#finish = resolve));
    this.#duration = step.duration;
    this.#play = step.play(target, this);
    if (isGone(target)) {
      this.stop();
      return;
    }
    let runs = byTarget.get(target);
    if (!runs) byTarget.set(target, (runs = new Set()));
    runs.add(this);
    this.hold(isAsleep(target));
  }

  get running(): boolean {
    return this.#isRunning;
  }

  /** Ends the run at once. The rest of its steps is skipped. */
  stop(): void {
    if (!this.#isRunning) return;
    this.#isRunning = false;
    playing.delete(this);
    byTarget.get(this.#target)?.delete(this);
    this.#finish();
  }

  /** Pauses the run or lets it go on. A run of duration 0 is not paused. */
  hold(isHeld: boolean): void {
    if (!isHeld || this.#duration === 0) playing.add(this);
    else playing.delete(this);
  }

  advance(dt: number): void {
    if (this.#phase === phase) return;
    this.#phase = phase;
    this.#time += dt;
    // Negated, so that a run whose duration is NaN ends, too.
    const isLast = !(this.#time < this.#duration - HAIR);
    try {
      this.#play(isLast ? this.#duration : this.#time);
    } catch (error) {
      errors.report(error);
    }
    if (isLast) this.stop();
  }
}

frames.on('run', (dt) => {
  phase++;
  for (const run of playing) run.advance(dt);
});

const isGone = (target: object) => 'isValid' in target && target.isValid === false;
const isAsleep = (target: object) => 'activeInHierarchy' in target && target.activeInHierarchy === false;

/** Stops the first run of the target with that tag, or all its runs if no tag is given. */
export function stopRuns(target: object, tag?: Tag): void {
  for (const run of [...(byTarget.get(target) ?? [])]) {
    if (tag === undefined) run.stop();
    else if (run.tag === tag) return run.stop();
  }
}

export function countRuns(target: object, tag?: Tag): number {
  let count = 0;
  for (const run of byTarget.get(target) ?? []) if (tag === undefined || run.tag === tag) count++;
  return count;
}

/** Pauses the runs of a target, or lets them go on. */
export function holdRuns(target: object, isHeld: boolean): void {
  const runs = byTarget.get(target);
  if (runs) for (const run of runs) run.hold(isHeld);
}
