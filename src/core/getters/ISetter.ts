/** Sets a value somewhere. */
export interface ISetter<T> {
  set(value: T): void;
}
