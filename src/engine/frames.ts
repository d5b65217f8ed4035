import { attempt } from './errors';

/** The phases of a frame, in this order, before promises continue. */
const ACTING = ['start', 'update', 'schedule', 'run'] as const;
/** The phases after that, repeated until nothing changes any more. */
const PLACING = ['labels', 'layouts', 'widgets'] as const;

type Acting = (typeof ACTING)[number];
export type Placing = (typeof PLACING)[number];

/** The most repetitions: a layout that still changes then would never settle. */
const ROUNDS = 10;

/** Tolerance in seconds for the rounding errors of added frame times. */
export const HAIR = 1e-9;

interface Wait {
  readonly fn: () => void;
  readonly owner: { readonly isValid: boolean } | undefined;
  readonly since: number;
  left: number;
}

/** Runs the phases of each frame. The parts of the engine register functions for the phase they need. */
class Frames {
  /** The number of frames begun so far. */
  count = 0;
  /** The seconds that they have taken. */
  time = 0;
  readonly #acting: Record<Acting, Set<(dt: number) => void>> = {
    start: new Set(),
    update: new Set(),
    schedule: new Set(),
    run: new Set(),
  };
  readonly #placing: Record<Placing, Set<() => boolean>> = {
    labels: new Set(),
    layouts: new Set(),
    widgets: new Set(),
  };
  readonly #drawing = new Set<() => void>();
  readonly #waits = new Set<Wait>();
  #sleepers: (() => void)[] = [];

  constructor() {
    this.on('schedule', (dt) => this.#wait(dt));
    this.on('run', () => {
      const woken = this.#sleepers;
      if (woken.length === 0) return;
      this.#sleepers = [];
      for (const wake of woken) wake();
    });
  }

  /** Calls `fn` in that phase of every frame. Returns a function that unsubscribes. */
  on(phase: Acting, fn: (dt: number) => void): () => void {
    this.#acting[phase].add(fn);
    return () => void this.#acting[phase].delete(fn);
  }

  /** `fn` measures or places what has changed since its last call, and returns whether there was anything. */
  onLayout(phase: Placing, fn: () => boolean): () => void {
    this.#placing[phase].add(fn);
    return () => void this.#placing[phase].delete(fn);
  }

  /** Calls `fn` after the layout of every frame, just before drawing. Returns a function that unsubscribes. */
  beforeDrawing(fn: () => void): () => void {
    this.#drawing.add(fn);
    return () => void this.#drawing.delete(fn);
  }

  /**
   * Calls `fn` after `seconds` of frame time, also if its owner is inactive, but not if the owner is destroyed. Returns
   * a function that cancels the call.
   */
  after(seconds: number, fn: () => void, owner?: { readonly isValid: boolean }): () => void {
    const wait: Wait = { fn, owner, since: this.count, left: seconds };
    this.#waits.add(wait);
    return () => void this.#waits.delete(wait);
  }

  /** Resolves after `seconds` of frame time, even if all nodes have been destroyed. */
  pause(seconds: number): Promise<void> {
    return new Promise((resolve) => void this.after(seconds, resolve));
  }

  /** Resolves in the next "run" phase. */
  nextFrame(): Promise<void> {
    return new Promise((resolve) => this.#sleepers.push(resolve));
  }

  /** Resolves when a frame has been laid out: everything is where it will be seen. */
  nextLayout(): Promise<void> {
    return new Promise((resolve) => {
      const stop = this.beforeDrawing(() => {
        stop();
        resolve();
      });
    });
  }

  /** Runs the first half of a frame. Promises that it settles should continue before `place` is called. */
  act(dt: number): void {
    this.count++;
    this.time += dt;
    for (const phase of ACTING) for (const fn of this.#acting[phase]) attempt(fn, undefined, dt);
  }

  /** Runs the second half of a frame, up to the drawing. */
  place(): void {
    for (let round = 0, moved = true; moved && round < ROUNDS; round++) {
      moved = false;
      for (const phase of PLACING)
        for (const fn of this.#placing[phase]) attempt(() => void (fn() && (moved = true)), undefined);
    }
    for (const fn of this.#drawing) attempt(fn, undefined);
  }

  #wait(dt: number): void {
    for (const wait of this.#waits) {
      if (wait.since === this.count) continue;
      wait.left -= dt;
      if (wait.owner && !wait.owner.isValid) this.#waits.delete(wait);
      // Negated, so that NaN seconds (0 / 0 for a distance of 0 at speed 0) end at once instead of never.
      else if (!(wait.left > HAIR)) {
        this.#waits.delete(wait);
        attempt(wait.fn, wait.owner);
      }
    }
  }
}

export const frames = new Frames();
