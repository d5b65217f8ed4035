export type PlainRecord = Record<string, unknown>;

/** Whether a value is a plain record, not an object of a class, an array or `null`. */
export function isRecord(value: unknown): value is PlainRecord {
  if (typeof value !== 'object' || value === null) return false;
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

/** Keys by which stored or received data could change the prototypes of all objects. */
const UNSAFE = new Set(['__proto__', 'constructor', 'prototype']);

export const isSafeKey = (key: string): boolean => !UNSAFE.has(key);
