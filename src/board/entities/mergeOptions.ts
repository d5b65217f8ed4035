export type Options = Record<string, unknown>;

/**
 * Lays one record over another, key by key at every depth; anything but a record is replaced whole. Nothing of
 * the answer is shared with either, so that no entity can change a configuration.
 */
export const mergeOptions = (base: object, over: object): Options => lay(lay({}, base), over);

function lay(target: Options, over: object): Options {
  for (const [key, value] of Object.entries(over)) {
    if (key === '__proto__') continue;
    const below = target[key];
    target[key] = isRecord(value) ? lay(isRecord(below) ? below : {}, value) : copy(value);
  }
  return target;
}

const copy = (value: unknown): unknown =>
  Array.isArray(value) ? value.map(copy) : isRecord(value) ? lay({}, value) : value;

const isRecord = (value: unknown): value is Options =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
