import type { IGetter, IPromiseGetter } from '#core/getters/IGetter';

/** The values of a record of getters. */
type Values<Getters> = {
  [Key in keyof Getters]: Getters[Key] extends IGetter<infer Value> ? Value : never;
};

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

/** A record of what several getters know. */
export class ObjectEntryGetter<Getters extends Readonly<Record<string, IGetter<unknown>>>> implements IGetter<
  Values<Getters>
> {
  constructor(private readonly getters: Getters) {}

  get(): Values<Getters> {
    const entries = Object.entries(this.getters).map(([key, getter]) => [key, getter.get()]);
    return Object.fromEntries(entries) as Values<Getters>;
  }
}

/** The same for values that take their time; each is asked for when the one before has come. */
export class ObjectEntryPromiseGetter<
  Getters extends Readonly<Record<string, IGetter<unknown>>>,
> implements IPromiseGetter<{ [Key in keyof Getters]: Awaited<Values<Getters>[Key]> }> {
  constructor(private readonly getters: Getters) {}

  async get(): Promise<{ [Key in keyof Getters]: Awaited<Values<Getters>[Key]> }> {
    const values: Record<string, unknown> = {};
    for (const [key, getter] of Object.entries(this.getters)) values[key] = await getter.get();
    return values as { [Key in keyof Getters]: Awaited<Values<Getters>[Key]> };
  }
}
