import type { PlainRecord } from '../data/records';
import type { InstanceContainerDI } from './InstanceContainerDI';

/** Stands in a table for a value that is created when it is needed. */
export abstract class Descriptor<T> {
  /** Only for the compiler, so that descriptors of different types are not compatible. */
  declare protected readonly yields: T;

  abstract resolve(resolver: InstanceContainerDI, name: string): unknown;
}

type Callable = ((...args: never[]) => unknown) | (abstract new (...args: never[]) => unknown);

/**
 * What can be written where a `T` is expected: the value, a descriptor of it, or a list or record of either.
 */
export type Argument<T> = Descriptor<T> | Written<T>;
type Written<T> = unknown extends T ? unknown : T extends Callable ? T : Fields<T>;
type Fields<T> = { readonly [Field in keyof T]: Argument<T[Field]> };

/** The same for a list of parameters. */
export type Arguments<Parameters extends readonly unknown[]> = {
  [Index in keyof Parameters]: Argument<Parameters[Index]>;
};

/** The type of an argument after its descriptors have been resolved. */
export type Resolved<Value> =
  Value extends Descriptor<infer T>
    ? T
    : Value extends PlainRecord | readonly unknown[]
      ? { [Field in keyof Value]: Resolved<Value[Field]> }
      : Value;

/** A value that is passed on without resolving descriptors in it. */
export class InstanceRawDI<T> extends Descriptor<T> {
  constructor(readonly value: T) {
    super();
  }

  resolve(): unknown {
    return this.value;
  }
}

/** The result of a function for the resolved arguments. */
export class InstanceFunctionDI<T> extends Descriptor<T> {
  constructor(
    readonly fn: (...args: never) => T,
    readonly args: readonly unknown[],
  ) {
    super();
  }

  resolve(resolver: InstanceContainerDI): unknown {
    return Reflect.apply(this.fn, undefined, resolver.resolveList(this.args));
  }
}

/** A new record of the resolved fields. */
export class InstanceObjectDI<T> extends Descriptor<T> {
  constructor(readonly record: PlainRecord) {
    super();
  }

  resolve(resolver: InstanceContainerDI): unknown {
    return resolver.resolveRecord(this.record);
  }
}
