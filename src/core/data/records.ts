export type PlainRecord = Record<string, unknown>;

/** A record written as data, not an object of a class, a list or nothing. */
export function isRecord(value: unknown): value is PlainRecord {
  if (typeof value !== 'object' || value === null) return false;
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

/** Names through which stored or received data would reach into every object of the program. */
const UNSAFE = new Set(['__proto__', 'constructor', 'prototype']);

export const isSafeKey = (key: string): boolean => !UNSAFE.has(key);
