import { deepMerge } from '../data/deepMerge';

export interface ClassEntry<T> {
  readonly class: new (options: never) => T;
  readonly options?: object;
}

/** Creates objects by type name. Options of the call override those of the table. */
export class AbstractFactory<T> {
  constructor(private readonly classes: Readonly<Record<string, ClassEntry<T>>> = {}) {}

  create(type: string, options: object = {}): T {
    const entry = Object.hasOwn(this.classes, type) ? this.classes[type] : null;
    if (!entry) throw new Error(`Not found class by type: ${type}`);
    return Reflect.construct(entry.class, [deepMerge(entry.options, options)]) as T;
  }
}
