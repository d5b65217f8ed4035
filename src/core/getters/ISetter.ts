/** Takes a value to where the tables want it; nobody waits until it has arrived. */
export interface ISetter<T> {
  set(value: T): void;
}
