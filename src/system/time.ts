/** The longest time-out in milliseconds: browsers call functions with a longer one at once. */
const LONGEST = 2 ** 31 - 1;

export interface Handle {
  readonly fn: () => void;
  /** The time at which it is due, as `now` returns it. */
  readonly due: number;
  native: ReturnType<typeof setTimeout> | undefined;
}

/** The clock and its time-outs. Tests and simulations can control both with `setNow`. */
class Time {
  #manual: number | null = null;
  readonly #pending = new Set<Handle>();

  /** Milliseconds since the epoch. */
  now(): number {
    return this.#manual ?? Date.now();
  }

  /** Calls `fn` once after some milliseconds, which may be more than browsers allow; never within this call. */
  timeout(fn: () => void, ms: number): Handle {
    const wait = Math.max(0, ms || 0);
    const handle: Handle = { fn, due: this.now() + wait, native: undefined };
    this.#pending.add(handle);
    if (this.#manual === null) this.#arm(handle, wait);
    return handle;
  }

  cancel(handle: Handle | null | undefined): void {
    if (!handle) return;
    clearTimeout(handle.native);
    this.#pending.delete(handle);
  }

  /**
   * Sets the clock to a time, at which it stands still, and first runs all time-outs that are due by then, in order and
   * each at its own time. `null` switches back to the device's clock.
   */
  setNow(ms: number | null): void {
    this.#manual ??= Date.now();
    for (const handle of this.#pending) clearTimeout(handle.native);
    if (ms === null) {
      this.#manual = null;
      for (const handle of this.#pending) this.#arm(handle, Math.max(0, handle.due - Date.now()));
      return;
    }
    for (let next = this.#nextDue(ms); next; next = this.#nextDue(ms)) {
      this.#manual = Math.max(this.#manual, next.due);
      this.#pending.delete(next);
      next.fn();
    }
    this.#manual = ms;
  }

  #nextDue(until: number): Handle | undefined {
    let first: Handle | undefined;
    for (const handle of this.#pending)
      if (handle.due <= until && (!first || handle.due < first.due)) first = handle;
    return first;
  }

  #arm(handle: Handle, wait: number): void {
    handle.native = setTimeout(
      () => {
        if (wait > LONGEST) return this.#arm(handle, wait - LONGEST);
        this.#pending.delete(handle);
        handle.fn();
      },
      Math.min(wait, LONGEST),
    );
  }
}

export const time = new Time();
