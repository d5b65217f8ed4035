import { isRecord, isSafeKey, type PlainRecord } from './records';

/**
 * Returns a new record. Later fields replace earlier ones; nested records are merged field by field, lists are not. The
 * result shares only class instances with the given records.
 */
export function deepMerge(...records: readonly (object | null | undefined)[]): PlainRecord {
  return records.reduce<PlainRecord>((merged, record) => lay(merged, record ?? {}), {});
}

function lay(target: PlainRecord, over: object): PlainRecord {
  for (const [key, value] of Object.entries(over)) {
    if (!isSafeKey(key)) continue;
    const below = target[key];
    target[key] = isRecord(value) ? lay(isRecord(below) ? below : {}, value) : copy(value);
  }
  return target;
}

function copy(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copy);
  return isRecord(value) ? lay({}, value) : value;
}
