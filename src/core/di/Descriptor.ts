import type { PlainRecord } from '../data/records';
import type { InstanceContainerDI } from './InstanceContainerDI';

/** Stands in a table for a value that is made when it is needed. */
export abstract class Descriptor<T> {
  /** Only for the compiler, which tells descriptors apart by what they yield. */
  declare protected readonly yields: T;

  abstract resolve(resolver: InstanceContainerDI, name: string): unknown;
}

type Callable = ((...args: never[]) => unknown) | (abstract new (...args: never[]) => unknown);

/** What may stand where a `T` is wanted: the value, a descriptor of it, or a list or record of either. */
export type Argument<T> = Descriptor<T> | Written<T>;
type Written<T> = unknown extends T ? unknown : T extends Callable ? T : Fields<T>;
type Fields<T> = { readonly [Field in keyof T]: Argument<T[Field]> };

/** The same for a whole parameter list. */
export type Arguments<Parameters extends readonly unknown[]> = {
  [Index in keyof Parameters]: Argument<Parameters[Index]>;
};

/** What an argument is once its descriptors are resolved. */
export type Resolved<Value> =
  Value extends Descriptor<infer T>
    ? T
    : Value extends PlainRecord | readonly unknown[]
      ? { [Field in keyof Value]: Resolved<Value[Field]> }
      : Value;

/** Handed over as it is, never looked into. */
export class InstanceRawDI<T> extends Descriptor<T> {
  constructor(readonly value: T) {
    super();
  }

  resolve(): unknown {
    return this.value;
  }
}

/** What a function answers when called with the resolved arguments. */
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
