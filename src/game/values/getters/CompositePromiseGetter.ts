import type { IGetter, IPromiseGetter } from '#core/getters/IGetter';

/** Returns the first value that is not missing. The getters after it are not called. */
export class CompositePromiseGetter<T> implements IPromiseGetter<T | null> {
  constructor(private readonly getters: readonly IGetter<T | null | Promise<T | null>>[]) {}

  async get(): Promise<T | null> {
    for (const getter of this.getters) {
      const value = await getter.get();
      if (value != null) return value;
    }
    return null;
  }
}
