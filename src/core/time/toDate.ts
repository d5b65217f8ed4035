import { now } from './now';

/** Converts a text, milliseconds since the epoch or a date. Returns `null` if it is not a valid date. */
export function toDate(value: unknown): Date | null {
  if (typeof value !== 'string' && typeof value !== 'number' && !(value instanceof Date)) return null;
  const date = new Date(value);
  return Number.isNaN(date.getTime()) ? null : date;
}

/**
 * Like `toDate`, for dates in the past. A later date comes from a wrong clock, and becomes the present time.
 */
export function toPastDate(value: unknown): Date | null {
  const date = toDate(value);
  return date && date.getTime() > now() ? new Date(now()) : date;
}
