import { attempt } from '../errors';

// The arguments depend on the event.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Listener = (...args: any[]) => unknown;

interface Entry {
  readonly fn: Listener;
  readonly owner: object | undefined;
  readonly once: boolean;
}

/** The listeners of one node for one phase of an event. */
export class Listeners {
  /** Lists are replaced, never changed, so that listeners may be added and removed while they are called. */
  readonly #entries = new Map<string, readonly Entry[]>();

  has(type: string): boolean {
    return this.#entries.has(type);
  }

  add(type: string, fn: Listener, owner: object | undefined, once: boolean): void {
    const entries = this.#entries.get(type) ?? [];
    if (entries.some((entry) => entry.fn === fn && entry.owner === owner)) return;
    this.#entries.set(type, [...entries, { fn, owner, once }]);
  }

  /** Removes the listeners that match all given arguments. */
  remove(type?: string, fn?: Listener, owner?: object): void {
    for (const name of type === undefined ? [...this.#entries.keys()] : [type]) {
      const entries = this.#entries.get(name);
      if (!entries) continue;
      const left = entries.filter(
        (entry) => (fn && entry.fn !== fn) || (owner !== undefined && entry.owner !== owner),
      );
      if (left.length) this.#entries.set(name, left);
      else this.#entries.delete(name);
    }
  }

  emit(type: string, ...args: unknown[]): void {
    const entries = this.#entries.get(type);
    if (!entries) return;
    for (const { fn, owner, once } of entries) {
      if (once) this.remove(type, fn, owner);
      if (!isDestroyed(owner)) attempt(fn, owner, ...args);
    }
  }
}

const isDestroyed = (owner: object | undefined) => owner && 'isValid' in owner && owner.isValid === false;
