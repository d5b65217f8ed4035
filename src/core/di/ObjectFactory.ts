import type { PlainRecord } from '../data/records';
import type { DI } from './DI';
import type { Descriptor } from './Descriptor';
import { mustBuild } from './InstanceContainerDI';

export interface CreateOptions {
  /** Lay each record over the described argument in its place of taking that place. */
  readonly merge?: boolean;
  /** Hand the given values over as they are, descriptors included. */
  readonly rawWrap?: boolean;
}

/** Creates objects by name from a table of its own, with arguments given at the call. */
export class ObjectFactory<T = unknown> {
  readonly #container: DI;
  readonly #table: Readonly<Record<string, Descriptor<T>>>;
  /** Keeps what the created descriptors declare, for those created later. */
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
