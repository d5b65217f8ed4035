import type { IGetter } from '../getters/IGetter';

export interface Poolable<Args extends readonly unknown[]> {
  /** Called whenever the object is handed out. */
  init?(...args: Args): void;
  /** Called when the object is returned. */
  release?(): void;
}

/** Keeps objects that are created in advance and reused. */
export class Pool<T extends Poolable<Args>, Args extends readonly unknown[] = readonly unknown[]> {
  readonly #free: T[];

  constructor(
    private readonly creator: IGetter<T>,
    size = 100,
  ) {
    this.#free = Array.from({ length: size }, () => creator.get());
  }

  get(...args: Args): T {
    const object = this.#free.pop() ?? this.creator.get();
    object.init?.(...args);
    return object;
  }

  push(object: T): void {
    object.release?.();
    this.#free.push(object);
  }
}
