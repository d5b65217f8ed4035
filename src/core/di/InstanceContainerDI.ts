import { isRecord, type PlainRecord } from '../data/records';
import { Descriptor } from './Descriptor';
import type { DI } from './DI';
import {
  type Builders,
  type Constructor,
  FROM_BUILDER,
  FROM_CTX,
  FROM_DI,
  InstanceBuilderDI,
} from './InstanceBuilderDI';

/** Data that all steps of one resolution share. */
interface Tables {
  /** Resolved context values. */
  readonly ctx: PlainRecord;
  /** The same entries before they were resolved, for deriving from them. */
  readonly rawCtx: PlainRecord;
  readonly builders: Record<string, Builders[string]>;
}

/** The place of an object: the key of a service, or a position within one. */
interface Place {
  readonly name: string;
  readonly isService?: boolean;
}

const NOT_BUILT = 'Cannot be built: ';

/** One step of a resolution. Its name is where a singleton is kept. */
export class InstanceContainerDI {
  readonly #container: DI;
  readonly #tables: Tables;
  #place: Place;
  /** The step within which this one is made. */
  #outer: InstanceContainerDI | null = null;

  constructor(container: DI, place: Place, { ctx = {}, rawCtx = {}, builders = {} }: Partial<Tables> = {}) {
    this.#container = container;
    this.#place = place;
    this.#tables = { ctx, rawCtx, builders };
  }

  /** Creates a step within this one, which shares everything but the name. */
  nested(name: string): InstanceContainerDI {
    return new InstanceContainerDI(this.#container, { name }, this.#tables);
  }

  createInstance(builder: InstanceBuilderDI<unknown>): unknown {
    return this.#run(() => this.#create(builder));
  }

  resolve(descriptor: Descriptor<unknown>): unknown {
    return this.#run(() => descriptor.resolve(this, this.#place.name));
  }

  processParam(value: unknown, name: string): unknown {
    if (typeof value !== 'object') return value;
    if (value instanceof Descriptor) return value.resolve(this, name);
    if (Array.isArray(value)) return this.resolveList(value);
    return isRecord(value) ? this.resolveRecord(value) : value;
  }

  resolveList(list: readonly unknown[]): unknown[] {
    return list.map((value, index) => this.processParam(value, String(index)));
  }

  resolveRecord(record: PlainRecord): PlainRecord {
    const resolved: PlainRecord = {};
    for (const field of Object.keys(record)) resolved[field] = this.processParam(record[field], field);
    return resolved;
  }

  #create(builder: InstanceBuilderDI<unknown>): unknown {
    const expanded = this.#expand(builder);
    const reference = expanded.getRef();
    if (reference) return reference.key === null ? this.#container : this.#contextValue(reference.key);

    const { ctor, args, singleton } = expanded.create();
    const { name, isService } = this.#place;
    if (!ctor) throw new Error(`Descriptor without ctor: ${name}`);
    // Context entries of one name and one class share their object, although each has a descriptor of its own.
    const shared = name.startsWith('ctx:') ? ctor : builder.getOrigin();
    const origin = isService ? null : shared;
    if (singleton && this.#container.hasSingleton(name)) {
      const kept = this.#container.getOrigin(name);
      if (kept !== undefined && kept !== origin)
        throw new Error(`Another singleton has the name ${name}: make it a service of the table`);
      return this.#container.getSingleton(name);
    }
    const object = construct(
      ctor,
      args.map((value, index) => this.processParam(value, `arg:${index}`)),
    );
    if (singleton) this.#container.setSingleton(name, object, origin);
    return object;
  }

  #contextValue(name: string): unknown {
    const { ctx } = this.#tables;
    return Object.hasOwn(ctx, name) ? ctx[name] : undefined;
  }

  /** Adds the path from the outermost step to errors. */
  #run(make: () => unknown): unknown {
    this.#outer = this.#container.step;
    this.#container.step = this;
    try {
      if (this.#place.isService) this.#mustNotNeedItself();
      return make();
    } catch (error) {
      // The error itself is not replaced, since callers may check its class.
      if (error instanceof Error && error.stack && !error.stack.includes(NOT_BUILT))
        error.stack = error.stack.replace(/$/m, () => `\n    ${NOT_BUILT}${this.#way()}`);
      throw error;
    } finally {
      this.#container.step = this.#outer;
    }
  }

  /** With another context, a service that is made anew each time may need itself. */
  #mustNotNeedItself(): void {
    if (this.#container.hasSingleton(this.#place.name)) return;
    for (let step = this.#outer; step; step = step.#outer)
      if (step.#place.isService && step.#place.name === this.#place.name && this.#hasContextOf(step))
        throw new Error(`${NOT_BUILT}${this.#way()}`);
  }

  #hasContextOf(step: InstanceContainerDI): boolean {
    const [own, other] = [this.#tables.ctx, step.#tables.ctx];
    return Object.keys({ ...own, ...other }).every((name) => own[name] === other[name]);
  }

  /** The services and fields on the way to this step, without positions in lists of arguments. */
  #way(): string {
    const { name } = this.#place;
    if (!this.#outer) return name;
    const outer = this.#outer.#way();
    return /^(arg:)?\d+$/.test(name) ? outer : `${outer} > ${name}`;
  }

  /** Follows references and bases to a descriptor that can be built, and adds their context entries. */
  #expand(builder: InstanceBuilderDI<unknown>): InstanceBuilderDI<unknown> {
    const context = builder.getCtx();
    Object.assign(this.#tables.builders, builder.getBuilders());
    this.#declare(context);

    const reference = builder.getRef();
    if (reference?.absolute && reference.key !== null) {
      this.#place = { name: reference.key, isService: true };
      this.#mustNotNeedItself();
      const target = mustBuild(this.#container.getConfig(reference.key), reference.key).snapshot();
      return this.#expand(target.ctx({ ...context, ...target.getCtx() }));
    }
    const [from, type] = [builder.getFrom(), builder.getFromType()];
    if (from === null) return builder;
    const base = this.#base(from, type).snapshot();
    // What is derived from a service is not shared, unless its own descriptor says so.
    if (type === FROM_DI) base.singleton(false);
    return this.#expand(base.applyBuilder(builder));
  }

  /** In order, since each entry can refer to earlier ones. */
  #declare(context: PlainRecord): void {
    const { ctx, rawCtx } = this.#tables;
    for (const name of Object.keys(context)) {
      rawCtx[name] = context[name];
      ctx[name] = this.processParam(context[name], `ctx:${name}`);
    }
  }

  #base(name: string, type: string | null): InstanceBuilderDI<unknown> {
    switch (type) {
      case FROM_DI:
        return mustBuild(this.#container.getConfig(name), name);
      case FROM_CTX: {
        const entry = this.#tables.rawCtx[name];
        return mustBuild(entry instanceof Descriptor ? entry : null, name);
      }
      case FROM_BUILDER:
        return mustBuild(this.#tables.builders[name], name);
      default:
        throw new Error(`Unknown 'fromType' ${type} of ${name}`);
    }
  }
}

export function mustBuild<T>(
  descriptor: Descriptor<T> | null | undefined,
  name: string,
): InstanceBuilderDI<T> {
  if (isBuilder(descriptor)) return descriptor;
  throw new Error(`${name} must be InstanceBuilderDI`);
}

function isBuilder<T>(descriptor: Descriptor<T> | null | undefined): descriptor is InstanceBuilderDI<T> {
  return descriptor instanceof InstanceBuilderDI;
}

function construct(ctor: Constructor<unknown>, args: unknown[]): unknown {
  // Only a class has a read-only prototype, and must be called with `new`.
  const isClass = Object.getOwnPropertyDescriptor(ctor, 'prototype')?.writable === false;
  return isClass ? Reflect.construct(ctor, args) : Reflect.apply(ctor, undefined, args);
}
