import type { PlainRecord } from '../data/records';
import type { Descriptor } from './Descriptor';
import type { DI } from './DI';
import { mustBuild } from './InstanceContainerDI';

export interface CreateOptions {
  /** Lets each record override fields of the described argument, instead of replacing the argument. */
  readonly merge?: boolean;
  /** Passes the given values on without resolving descriptors in them. */
  readonly rawWrap?: boolean;
}

/** Creates objects by name from a table of its own, with arguments given at the call. */
export class ObjectFactory<T = unknown> {
  readonly #container: DI;
  readonly #table: Readonly<Record<string, Descriptor<T>>>;
  /** Context entries of created objects, which later ones can use. */
  readonly #context: PlainRecord;

  constructor(container: DI, table: Readonly<Record<string, Descriptor<T>>> = {}, context: PlainRecord = {}) {
    this.#container = container;
    this.#table = table;
    this.#context = context;
  }

  create(
    name: string,
    args: readonly unknown[] = [],
    { merge = false, rawWrap = false }: CreateOptions = {},
  ): T {
    const builder = mustBuild(Object.hasOwn(this.#table, name) ? this.#table[name] : null, name).snapshot();
    args.forEach((value, index) => builder.setArg(value, index, merge, rawWrap));
    return this.#container.createFromBuilder(builder, this.#context, name);
  }
}
