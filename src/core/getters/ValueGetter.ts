import type { IGetter } from './IGetter';

/** A value that is known already, where a getter is expected. */
export class ValueGetter<T> implements IGetter<T> {
  constructor(private readonly value: T) {}

  get(): T {
    return this.value;
  }
}
