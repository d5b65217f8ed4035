import type { PlainRecord } from '../data/records';
import type { Descriptor } from './Descriptor';
import {
  InstanceFunctionDI,
  InstanceObjectDI,
  InstanceRawDI,
  type Arguments,
  type Resolved,
} from './Descriptor';
import { InstanceBuilderDI, type Constructor } from './InstanceBuilderDI';
import { InstanceContainerDI, mustBuild } from './InstanceContainerDI';
import type { ServiceKey, Services } from './Services';

/** What the container builds each service from. */
export type ServiceTable = { readonly [Key in ServiceKey]?: Descriptor<Services[Key]> };

/** A settings record gains the fields laid over it; an object stays what it is. */
type Derived<Base, Added> = Base extends PlainRecord ? Omit<Base, keyof Added> & Resolved<Added> : Base;

/**
 * Builds every object of the program from a table of descriptors, the first time it is asked for.
 * The static methods write the table:
 *
 *     SceneManager: DI.singleton(SceneManager, { strategyFactory: DI.cfg('SceneLoaderStrategyFactory'), prefix: '' }),
 */
export class DI {
  #config: ServiceTable = {};
  readonly #singletons = new Map<string, unknown>();

  constructor(table: ServiceTable = {}) {
    this.configure(table);
  }

  /** A new object each time. Options that only a caller can give are left out by `instance(Class).mergeArgs({…})`. */
  static instance<T, Args extends unknown[]>(ctor: Constructor<T, Args>): InstanceBuilderDI<T, Args>;
  static instance<T, Args extends unknown[]>(
    ctor: Constructor<T, Args>,
    ...args: Arguments<Args>
  ): InstanceBuilderDI<T, Args>;
  static instance<T>(ctor: Constructor<T>, ...args: unknown[]): InstanceBuilderDI<T> {
    return describe(ctor, args);
  }

  /** One object for the whole run. */
  static singleton<T, Args extends unknown[]>(ctor: Constructor<T, Args>): InstanceBuilderDI<T, Args>;
  static singleton<T, Args extends unknown[]>(
    ctor: Constructor<T, Args>,
    ...args: Arguments<Args>
  ): InstanceBuilderDI<T, Args>;
  static singleton<T>(ctor: Constructor<T>, ...args: unknown[]): InstanceBuilderDI<T> {
    return describe(ctor, args).singleton();
  }

  /** The container itself. */
  static self(): InstanceBuilderDI<DI> {
    return new InstanceBuilderDI<DI>().ref({ key: null, absolute: true });
  }

  /** Another service of the table. */
  static cfg<Key extends ServiceKey>(key: Key): InstanceBuilderDI<Services[Key]> {
    if (!key) throw new Error('Key must be a string');
    return new InstanceBuilderDI<Services[Key]>().ref({ key, absolute: true });
  }

  /** A value of the resolution in progress, `undefined` when nothing declared it. */
  static ctx(name: string): InstanceBuilderDI<never> {
    return new InstanceBuilderDI<never>().ref({ key: name, absolute: false });
  }

  /** A copy of a service, never shared; each record is laid over the argument at its place. */
  static from<Key extends ServiceKey, Added extends PlainRecord>(
    key: Key,
    ...records: Added[]
  ): InstanceBuilderDI<Derived<Services[Key], Added>> {
    return new InstanceBuilderDI<Derived<Services[Key], Added>>().from(key).mergeArgs(...records);
  }

  /** A copy of the context entry of that name, never shared. */
  static fromCtx(name: string): InstanceBuilderDI<never> {
    return new InstanceBuilderDI<never>().fromCtx(name);
  }

  /** A copy of the named builder, never shared. */
  static fromBuilder(name: string): InstanceBuilderDI<never> {
    return new InstanceBuilderDI<never>().fromBuilder(name);
  }

  /** The value as it is, descriptors inside it included. */
  static raw<T>(value: T): InstanceRawDI<T> {
    return new InstanceRawDI(value);
  }

  /** What the function answers to the resolved arguments. */
  static function<T, Args extends unknown[]>(
    fn: (...args: Args) => T,
    ...args: Arguments<Args>
  ): InstanceFunctionDI<T> {
    return new InstanceFunctionDI(fn, args);
  }

  /** A record with its fields resolved. */
  static object<Fields extends PlainRecord>(record: Fields): InstanceObjectDI<Resolved<Fields>> {
    return new InstanceObjectDI(record);
  }

  /** A settings record or list as a service of its own, which others can derive from. */
  static record<Value extends object>(value: Value): InstanceBuilderDI<Resolved<Value>> {
    return new InstanceBuilderDI<Resolved<Value>>().ctor(itself<Resolved<Value>>).args(value);
  }

  /** Replaces the whole table. */
  configure(table: ServiceTable): void {
    this.#config = table;
  }

  getConfig(key: string): Descriptor<unknown> | null {
    return Object.hasOwn(this.#config, key) ? (this.#config[key as ServiceKey] ?? null) : null;
  }

  setSingleton(name: string, object: unknown): void {
    this.#singletons.set(name, object);
  }

  getSingleton(name: string): unknown {
    return this.#singletons.get(name) ?? null;
  }

  hasSingleton(name: string): boolean {
    return this.#singletons.has(name);
  }

  create<Key extends ServiceKey>(key: Key, context: PlainRecord = {}): Services[Key] {
    return this.createFromBuilder(this.getConfig(key) as Descriptor<Services[Key]> | null, context, key);
  }

  /** The context is given as it is, and keeps what the descriptor adds to it. */
  createFromBuilder<T>(descriptor: Descriptor<T> | null, context: PlainRecord = {}, name = ''): T {
    return this.#resolve(descriptor, context, name) as T;
  }

  #resolve(descriptor: Descriptor<unknown> | null, context: PlainRecord, name: string): unknown {
    if (descriptor instanceof InstanceFunctionDI || descriptor instanceof InstanceObjectDI)
      return descriptor.resolve(new InstanceContainerDI(this, name));
    return new InstanceContainerDI(this, name, { ctx: context }).createInstance(mustBuild(descriptor, name));
  }
}

function describe<T>(ctor: Constructor<T>, args: readonly unknown[]): InstanceBuilderDI<T> {
  const builder = new InstanceBuilderDI<T>().ctor(ctor);
  return args.length ? builder.args(...args) : builder;
}

function itself<Value>(value: Value): Value {
  return value;
}
