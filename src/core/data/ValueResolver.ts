/** Stands for a value that is only known later. */
export abstract class ValueResolver<T = unknown> {
  abstract getValue(): Promise<T>;
}
