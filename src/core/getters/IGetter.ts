/** Reads a value when it is needed; the tables nest getters where the value is not known yet. */
export interface IGetter<T> {
  get(argument?: unknown): T;
}

/** The same where the value takes its time. */
export type IPromiseGetter<T> = IGetter<Promise<T>>;
