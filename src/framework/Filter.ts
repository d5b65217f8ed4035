/** Chooses some entries of a list. */
export interface Filter<T> {
  filter(items?: readonly T[]): readonly T[];
}
