/** Reads a value when it is needed, for values that are not known yet when an object is created. */
export interface IGetter<T> {
  get(argument?: unknown): T;
}

/** A getter whose value is a promise. */
export type IPromiseGetter<T> = IGetter<Promise<T>>;
