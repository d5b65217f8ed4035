import type { IGetter } from './IGetter';

/** A getter for a value that is known already. */
export class ValueGetter<T> implements IGetter<T> {
  constructor(private readonly value: T) {}

  get(): T {
    return this.value;
  }
}
