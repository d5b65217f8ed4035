/** Where a value is expected that is only known later. */
export abstract class ValueResolver<T = unknown> {
  abstract getValue(): Promise<T>;
}
