import { TimeDuration } from '../time/TimeDuration';
import { isSafeKey, type PlainRecord } from './records';

export interface PatchOperation {
  readonly op: 'add' | 'replace';
  readonly path: string;
  readonly value: unknown;
}

/**
 * Describes the difference between two records. Numbers are sent as differences, since the backend may have
 * newer ones.
 */
export const PatchHelper = {
  diff(current: PlainRecord, previous: PlainRecord, { increment = true } = {}): PatchOperation[] {
    return Object.entries(current)
      .filter(([field, value]) => isSafeKey(field) && PatchHelper.isChanged(value, previous[field]))
      .map(([field, value]) => {
        const path = `/${field}`;
        const before = previous[field];
        if (before == null) return { op: 'add', path, value };
        return {
          op: 'replace',
          path,
          value: PatchHelper.getValue(normalise(value), normalise(before), increment),
        };
      });
  },

  isChanged(a: unknown, b: unknown): boolean {
    return normalise(a) !== normalise(b);
  },

  getValue(a: unknown, b: unknown, increment = true): unknown {
    return increment && typeof a === 'number' && typeof b === 'number'
      ? PatchHelper.getIncrementValue(a, b)
      : a;
  },

  getIncrementValue(a: number, b: number): string {
    return a >= b ? `+=${a - b}` : `-=${b - a}`;
  },
};

function normalise(value: unknown): unknown {
  if (value instanceof TimeDuration) return value.getSeconds();
  return value instanceof Date ? value.toISOString() : value;
}
