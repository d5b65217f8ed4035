import { time } from '#system/time';
import { EventEmitter } from '../events/EventEmitter';
import { toDate } from '../time/toDate';
import { PatchHelper, type PatchOperation } from './PatchHelper';
import { isSafeKey, type PlainRecord } from './records';

/**
 * A record that announces its changes and notes the time of the last one. Its fields are accessors; a subclass declares
 * them for the compiler, as in `declare amount: number`. A real class field would replace the accessor, and throws.
 */
export class Model extends EventEmitter {
  static readonly UPDATED_AT_KEY = 'updatedAt';
  static readonly EVENT_CHANGE = 'change';

  static readonly #accessors = new Map<string, PropertyDescriptor>();

  declare updatedAt: Date;
  readonly #properties: PlainRecord;
  #previous: PlainRecord;
  #changed: PlainRecord = {};

  constructor(properties: PlainRecord = {}) {
    super();
    this.#properties = onlySafe({
      ...properties,
      [Model.UPDATED_AT_KEY]: toDate(properties.updatedAt) ?? now(),
    });
    this.#previous = { ...this.#properties };
    for (const field of Object.keys(this.#properties))
      Object.defineProperty(this, field, Model.#accessorOf(field));
  }

  /** All models share their accessors: objects with accessors of their own are slow to create and to read. */
  static #accessorOf(field: string): PropertyDescriptor {
    let accessor = Model.#accessors.get(field);
    if (!accessor) {
      accessor = {
        get(this: Model) {
          return this.#properties[field];
        },
        set(this: Model, value: unknown) {
          this.#change(field, value);
        },
        enumerable: true,
      };
      Model.#accessors.set(field, accessor);
    }
    return accessor;
  }

  /** Changes several fields at once, but not `updatedAt`. */
  set(record: PlainRecord = {}): void {
    const changed = Object.entries(onlySafe(record)).filter(([field, value]) => !this.#holds(field, value));
    for (const [field, value] of changed) this.#store(field, value);
    this.#changed = Object.fromEntries(changed);
    if (changed.length) this.announce(Model.EVENT_CHANGE, this);
  }

  /** Changes the fields that the model has, one after another. */
  assign(record: PlainRecord): void {
    for (const [field, value] of Object.entries(record))
      if (Object.hasOwn(this.#properties, field)) this.#change(field, value);
  }

  serialize(): PlainRecord {
    return { ...this.#properties };
  }

  getPrevProperties(): PlainRecord {
    return { ...this.#previous };
  }

  getChangedProperties(): PlainRecord {
    return { ...this.#changed };
  }

  /** Operations that apply the last change to a copy elsewhere. */
  getPatchOperations(): PatchOperation[] {
    return PatchHelper.diff(this.#changed, this.#previous);
  }

  #change(field: string, value: unknown): void {
    if (this.#holds(field, value)) return;
    this.#changed = { [field]: value };
    this.#store(field, value);
    if (field !== Model.UPDATED_AT_KEY) {
      const stamp = now();
      this.#changed[Model.UPDATED_AT_KEY] = stamp;
      this.#store(Model.UPDATED_AT_KEY, stamp);
    }
    this.announce(Model.EVENT_CHANGE, this);
    this.announce(`${Model.EVENT_CHANGE}:${field}`, this, value);
  }

  #holds(field: string, value: unknown): boolean {
    return Object.hasOwn(this.#properties, field) && this.#properties[field] === value;
  }

  #store(field: string, value: unknown): void {
    this.#previous[field] = this.#properties[field];
    this.#properties[field] = value;
  }
}

const now = (): Date => new Date(time.now());

function onlySafe(record: PlainRecord): PlainRecord {
  return Object.fromEntries(Object.entries(record).filter(([field]) => isSafeKey(field)));
}
