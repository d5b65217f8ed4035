/** Reads a value when it is needed; the tables nest getters where the value is not known yet. */
export interface IGetter<T> {
  get(argument?: unknown): T;
}
