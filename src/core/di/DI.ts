import type { PlainRecord } from '../data/records';
import type { Descriptor } from './Descriptor';
import {
  type Arguments,
  InstanceFunctionDI,
  InstanceObjectDI,
  InstanceRawDI,
  type Resolved,
} from './Descriptor';
import { type Constructor, type Fields, InstanceBuilderDI } from './InstanceBuilderDI';
import { InstanceContainerDI, mustBuild } from './InstanceContainerDI';
import type { DerivableOptions, ServiceKey, Services } from './Services';

/** The descriptor of each service. `Required<ServiceTable>` lets the compiler name those that are missing. */
export type ServiceTable = {
  readonly [Key in ServiceKey]?: Key extends RecordKey | keyof DerivableOptions
    ? InstanceBuilderDI<Services[Key]>
    : Descriptor<Services[Key]>;
};

/** Keys of services that are settings records. */
type RecordKey = {
  [Key in ServiceKey]: Services[Key] extends PlainRecord ? Key : never;
}[ServiceKey];

type OptionsOf<Key extends keyof DerivableOptions> = Fields<[DerivableOptions[Key]]>[0] & object;

interface Singleton {
  readonly object: unknown;
  readonly origin: unknown;
}

/**
 * Builds every object of the program from a table of descriptors, the first time it is asked for.
 * The static methods write the table:
 *
 *     SceneManager: DI.singleton(SceneManager, { strategyFactory: DI.cfg('SceneLoaderStrategyFactory'), prefix: '' }),
 */
export class DI {
  #config: ServiceTable = {};
  readonly #singletons = new Map<string, Singleton>();
  /** Every service by its key, built when it is read. */
  readonly services: Services = new Proxy({} as Services, {
    get: (_, key) => (typeof key === 'string' ? this.create(key as ServiceKey) : undefined),
  });
  /** The step that is running, the innermost one if there are several. */
  step: InstanceContainerDI | null = null;

  constructor(table: ServiceTable = {}) {
    this.configure(table);
  }

  /** Creates a new object each time. */
  static instance<T, Args extends unknown[]>(
    ctor: Constructor<T, Args>,
    ...args: Arguments<Args>
  ): InstanceBuilderDI<T, Args> {
    const builder = new InstanceBuilderDI<T, Args>().ctor(ctor);
    return args.length ? builder.args(...args) : builder;
  }

  /** Creates one object for the whole run. */
  static singleton<T, Args extends unknown[]>(
    ctor: Constructor<T, Args>,
    ...args: Arguments<Args>
  ): InstanceBuilderDI<T, Args> {
    return DI.instance(ctor, ...args).singleton();
  }

  /**
   * Like `instance`, but options can be left out. They are added by a derived descriptor or by the call that
   * creates the object.
   */
  static partial<T, Args extends unknown[]>(
    ctor: Constructor<T, Args>,
    ...records: Fields<Args>
  ): InstanceBuilderDI<T, Args> {
    return new InstanceBuilderDI<T, Args>().ctor(ctor).mergeArgs(...records);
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

  /** A value from the context of the current resolution, or `undefined`. */
  static ctx(name: string): InstanceBuilderDI<never> {
    return new InstanceBuilderDI<never>().ref({ key: name, absolute: false });
  }

  /**
   * A new object from the descriptor of a service, with other options. A settings record is copied with other fields,
   * which its `DerivableOptions` must list.
   */
  static from<Key extends ServiceKey>(key: Key): InstanceBuilderDI<Services[Key]>;
  static from<Key extends Exclude<keyof DerivableOptions, RecordKey>>(
    key: Key,
    ...fields: Fields<[DerivableOptions[Key]]>
  ): InstanceBuilderDI<Services[Key]>;
  static from<Key extends RecordKey & keyof DerivableOptions, Added extends OptionsOf<Key>>(
    key: Key,
    fields: Added & Record<Exclude<keyof Added, keyof OptionsOf<Key>>, never>,
  ): InstanceBuilderDI<Omit<Services[Key], keyof Added> & Resolved<Added>>;
  static from(key: string, ...fields: PlainRecord[]): InstanceBuilderDI<unknown> {
    return new InstanceBuilderDI().from(key).mergeArgs(...fields);
  }

  /** A new object from the context entry of that name. */
  static fromCtx(name: string): InstanceBuilderDI<never> {
    return new InstanceBuilderDI<never>().fromCtx(name);
  }

  /** A new object from the named builder. */
  static fromBuilder(name: string): InstanceBuilderDI<never> {
    return new InstanceBuilderDI<never>().fromBuilder(name);
  }

  /** The value as it is. Descriptors in it are not resolved. */
  static raw<T>(value: T): InstanceRawDI<T> {
    return new InstanceRawDI(value);
  }

  /** The result of the function for the resolved arguments. */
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

  /** A settings record or list as a service, from which others can be derived. */
  static record<Value extends object>(value: Value): InstanceBuilderDI<Resolved<Value>> {
    return new InstanceBuilderDI<Resolved<Value>>().ctor(itself<Resolved<Value>>).args(value);
  }

  /** Replaces the whole table. Existing objects are kept. */
  configure(table: ServiceTable): void {
    this.#config = table;
  }

  getConfig(key: string): Descriptor<unknown> | null {
    return Object.hasOwn(this.#config, key) ? (this.#config[key as ServiceKey] ?? null) : null;
  }

  /** `origin` distinguishes singletons with the same name. Without one, the object serves all of them. */
  setSingleton(name: string, object: unknown, origin?: unknown): void {
    this.#singletons.set(name, { object, origin });
  }

  getSingleton(name: string): unknown {
    return this.#singletons.get(name)?.object ?? null;
  }

  getOrigin(name: string): unknown {
    return this.#singletons.get(name)?.origin;
  }

  hasSingleton(name: string): boolean {
    return this.#singletons.has(name);
  }

  create<Key extends ServiceKey>(key: Key, context: PlainRecord = {}): Services[Key] {
    return this.createFromBuilder(this.getConfig(key) as Descriptor<Services[Key]> | null, context, key);
  }

  /** The context is not copied: the descriptor's own entries are added to it. */
  createFromBuilder<T>(descriptor: Descriptor<T> | null, context: PlainRecord = {}, name = ''): T {
    return this.#resolve(descriptor, context, name) as T;
  }

  #resolve(descriptor: Descriptor<unknown> | null, context: PlainRecord, name: string): unknown {
    const isService = descriptor !== null && descriptor === this.getConfig(name);
    if (descriptor instanceof InstanceFunctionDI || descriptor instanceof InstanceObjectDI)
      return new InstanceContainerDI(this, { name, isService }).resolve(descriptor);
    const step = new InstanceContainerDI(this, { name, isService }, { ctx: context });
    return step.createInstance(mustBuild(descriptor, name));
  }
}

function itself<Value>(value: Value): Value {
  return value;
}
