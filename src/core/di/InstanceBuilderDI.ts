import { isRecord, type PlainRecord } from '../data/records';
import { type Argument, Descriptor, InstanceRawDI } from './Descriptor';
import type { InstanceContainerDI } from './InstanceContainerDI';

/** A class, or a function that returns the object. */
export type Constructor<T, Args extends readonly unknown[] = never> =
  (new (...args: Args) => T) | ((...args: Args) => T);

/**
 * Refers to a service or, without a key, to the container itself. If it is not absolute, it refers to an
 * entry of the context.
 */
export interface InstanceReferenceDI {
  readonly key: string | null;
  readonly absolute: boolean;
}

const BASE_AND_REFERENCE =
  'Нельзя одновременно использовать from (from, fromBuilder, fromCtx) и ref (cfg, ctx)';

/** Where a base is looked up: among the services, the context entries or the named builders. */
export const FROM_DI = 'di';
export const FROM_CTX = 'ctx';
export const FROM_BUILDER = 'builder';
export type FromType = typeof FROM_DI | typeof FROM_CTX | typeof FROM_BUILDER;

export type Command =
  | { readonly type: 'setValue'; readonly options: { readonly property: string; readonly value: unknown } }
  | {
      readonly type: 'setArgValue';
      readonly options: { readonly index: number; readonly value: unknown; readonly merge: boolean };
    }
  | { readonly type: 'addArgs'; readonly options: { readonly args: readonly unknown[] } };

/** A class or function, and the arguments with which the container calls it. */
export interface Construction {
  ctor?: Constructor<unknown>;
  args: unknown[];
  singleton?: boolean;
  [property: string]: unknown;
}

export type Builders = Readonly<Record<string, InstanceBuilderDI<unknown>>>;

/** Fields that override those of the first arguments, each a value or a descriptor. */
export type Fields<Args extends readonly unknown[]> = {
  [Index in keyof Args]?: { readonly [Field in keyof Args[Index]]?: Argument<Args[Index][Field]> };
};

/**
 * Describes an object to build. All settings are kept as commands, so that a derived descriptor can repeat those
 * of its base before its own.
 */
export class InstanceBuilderDI<
  T,
  Args extends readonly unknown[] = readonly unknown[],
> extends Descriptor<T> {
  #commands: readonly Command[] = [];
  #context: PlainRecord = {};
  #builders: Builders = {};
  #from: string | null = null;
  #fromType: FromType | null = null;
  #reference: InstanceReferenceDI | null = null;
  #lazy = false;
  #origin: object = this;

  ctor(ctor: Constructor<T>): this {
    if (typeof ctor !== 'function') throw new Error('ctor must be function');
    return this.#add({ type: 'setValue', options: { property: 'ctor', value: ctor } });
  }

  /** Replaces all arguments set before. */
  args(...values: readonly unknown[]): this {
    return this.#add({ type: 'setValue', options: { property: 'args', value: values } });
  }

  /**
   * With `merge`, the fields override those of the argument. With `rawWrap`, descriptors in them are not
   * resolved.
   */
  setArg(value: unknown, index = 0, merge = false, rawWrap = false): this {
    return this.#add({
      type: 'setArgValue',
      options: { index, value: rawWrap ? wrap(value) : copy(value), merge },
    });
  }

  mergeArgs(...records: Fields<Args>): this {
    records.forEach((record, index) => this.setArg(record, index, true));
    return this;
  }

  mergeArgsWithWrap(...records: readonly unknown[]): this {
    records.forEach((record, index) => this.setArg(record, index, true, true));
    return this;
  }

  addArgs(...values: readonly unknown[]): this {
    return this.#add({ type: 'addArgs', options: { args: values } });
  }

  /** Creates the object once. The container keeps it under the name by which it was resolved. */
  singleton(flag = true): this {
    return this.#add({ type: 'setValue', options: { property: 'singleton', value: flag } });
  }

  /** As an argument, the descriptor itself is passed on, so that the receiver can create the object later. */
  lazy(flag = true): this {
    this.#lazy = flag;
    return this;
  }

  /** Adds values that later steps of the same resolution can read by `DI.ctx`. */
  ctx(context: PlainRecord): this {
    this.#context = context;
    return this;
  }

  builders(builders: Builders): this {
    this.#builders = builders;
    return this;
  }

  from(key: string): this {
    return this.#derive(key, FROM_DI);
  }

  fromCtx(name: string): this {
    return this.#derive(name, FROM_CTX);
  }

  fromBuilder(name: string): this {
    return this.#derive(name, FROM_BUILDER);
  }

  ref(reference: InstanceReferenceDI): this {
    if (this.#from !== null) throw new Error(BASE_AND_REFERENCE);
    this.#reference = reference;
    return this;
  }

  getCommands(): readonly Command[] {
    return this.#commands;
  }

  getCtx(): PlainRecord {
    return this.#context;
  }

  getBuilders(): Builders {
    return this.#builders;
  }

  getFrom(): string | null {
    return this.#from;
  }

  getFromType(): FromType | null {
    return this.#fromType;
  }

  getRef(): InstanceReferenceDI | null {
    return this.#reference;
  }

  getLazy(): boolean {
    return this.#lazy;
  }

  /** The original descriptor, which is the same for all snapshots. */
  getOrigin(): object {
    return this.#origin;
  }

  /** Returns a copy, which can be changed without changing this descriptor. */
  snapshot(): InstanceBuilderDI<T, Args> {
    const copied = new InstanceBuilderDI<T, Args>();
    copied.#commands = this.#commands;
    copied.#context = { ...this.#context };
    copied.#builders = { ...this.#builders };
    copied.#from = this.#from;
    copied.#fromType = this.#fromType;
    copied.#reference = this.#reference;
    copied.#lazy = this.#lazy;
    copied.#origin = this.#origin;
    return copied;
  }

  /** Repeats the commands of another descriptor after those of this one, and becomes as lazy as that. */
  applyBuilder(other: InstanceBuilderDI<unknown>): this {
    this.#commands = [...this.#commands, ...other.#commands];
    return this.lazy(other.#lazy);
  }

  /** The result of all commands. */
  create(): Construction {
    const result: Construction = { args: [] };
    for (const command of this.#commands) replay(command, result);
    return result;
  }

  resolve(resolver: InstanceContainerDI, name: string): unknown {
    return this.#lazy ? this : resolver.nested(name).createInstance(this);
  }

  #add(command: Command): this {
    this.#commands = [...this.#commands, command];
    return this;
  }

  #derive(name: string, type: FromType): this {
    if (this.#reference) throw new Error(BASE_AND_REFERENCE);
    this.#from = name;
    this.#fromType = type;
    return this;
  }
}

function replay({ type, options }: Command, construction: Construction): void {
  switch (type) {
    case 'setValue':
      construction[options.property] = copy(options.value);
      return;
    case 'setArgValue': {
      const { index, value, merge } = options;
      construction.args[index] = merge
        ? { ...(construction.args[index] as object), ...(value as object) }
        : value;
      return;
    }
    case 'addArgs':
      construction.args.push(...options.args);
      return;
    default:
      throw new Error(`Unknown command ${String(type)}`);
  }
}

/** Copies one level, so that the lists and records of the tables are not changed. */
function copy(value: unknown): unknown {
  if (Array.isArray(value)) return Array.from<unknown>(value);
  return isRecord(value) ? { ...value } : value;
}

function wrap(value: unknown): unknown {
  if (!isRecord(value)) return new InstanceRawDI(value);
  return Object.fromEntries(Object.entries(value).map(([field, inner]) => [field, new InstanceRawDI(inner)]));
}
