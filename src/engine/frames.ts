import { attempt } from './errors';

/** What a frame does before the promise continuations get their turn, in this order. */
const ACTING = ['start', 'update', 'schedule', 'run'] as const;
/** What it then measures and places, round by round until nothing moves. */
const PLACING = ['labels', 'layouts', 'widgets'] as const;

type Acting = (typeof ACTING)[number];
export type Placing = (typeof PLACING)[number];

/** A layout that still moves after so many rounds feeds on itself. */
const ROUNDS = 10;

/** Seconds that do not count: sums of frame times miss round numbers by a hair. */
export const HAIR = 1e-9;

interface Wait {
  readonly fn: () => void;
  readonly owner: { readonly isValid: boolean } | undefined;
  readonly since: number;
  left: number;
}

/** The order of a frame. Whoever has something to do in it enters itself here. */
class Frames {
  /** Frames begun so far. */
  count = 0;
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

  /** Calls `fn` in that phase of every frame; the answer ends it. */
  on(phase: Acting, fn: (dt: number) => void): () => void {
    this.#acting[phase].add(fn);
    return () => void this.#acting[phase].delete(fn);
  }

  /** `fn` brings what has changed since its last call into place, and tells whether there was anything. */
  onLayout(phase: Placing, fn: () => boolean): () => void {
    this.#placing[phase].add(fn);
    return () => void this.#placing[phase].delete(fn);
  }

  /** Calls `fn` when everything has its place, just before the picture is drawn. */
  beforeDrawing(fn: () => void): () => void {
    this.#drawing.add(fn);
    return () => void this.#drawing.delete(fn);
  }

  /**
   * Calls `fn` after `seconds` of frame time, whether or not its owner is active, and never once the owner is
   * destroyed. The answer cancels it.
   */
  after(seconds: number, fn: () => void, owner?: { readonly isValid: boolean }): () => void {
    const wait: Wait = { fn, owner, since: this.count, left: seconds };
    this.#waits.add(wait);
    return () => void this.#waits.delete(wait);
  }

  /** Resolves in the next run phase. */
  nextFrame(): Promise<void> {
    return new Promise((resolve) => this.#sleepers.push(resolve));
  }

  /** The first half of a frame; the promises it has settled come next, then `place`. */
  act(dt: number): void {
    this.count++;
    for (const phase of ACTING) for (const fn of this.#acting[phase]) attempt(fn, undefined, dt);
  }

  /** The second half, up to the drawing. */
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
      // Not a number of seconds, as from a way of no length at no speed, is no time.
      else if (!(wait.left > HAIR)) {
        this.#waits.delete(wait);
        attempt(wait.fn, wait.owner);
      }
    }
  }
}

export const frames = new Frames();
