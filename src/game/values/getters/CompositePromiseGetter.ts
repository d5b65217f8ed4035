import type { IGetter, IPromiseGetter } from '#core/getters/IGetter';

/** The first value that there is; the getters after it are not asked. */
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
