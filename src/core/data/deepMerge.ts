import { isRecord, isSafeKey, type PlainRecord } from './records';

/**
 * A new record; later fields win, and records inside merge field by field. Lists are replaced whole. Only objects of
 * classes are shared with what was merged.
 */
export function deepMerge(...records: readonly (object | null | undefined)[]): PlainRecord {
  const merged: PlainRecord = {};
  for (const record of records)
    for (const [key, value] of Object.entries(record ?? {})) {
      if (!isSafeKey(key)) continue;
      const below = merged[key];
      merged[key] = isRecord(value) && isRecord(below) ? deepMerge(below, value) : copy(value);
    }
  return merged;
}

function copy(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copy);
  return isRecord(value) ? deepMerge(value) : value;
}
