import { now } from './now';

/** `null` for what is not readable as a date: a text, milliseconds since the epoch, or a date. */
export function toDate(value: unknown): Date | null {
  if (typeof value !== 'string' && typeof value !== 'number' && !(value instanceof Date)) return null;
  const date = new Date(value);
  return Number.isNaN(date.getTime()) ? null : date;
}

/** The same for what has happened already. A later moment comes from a clock that was ahead, and counts as now. */
export function toPastDate(value: unknown): Date | null {
  const date = toDate(value);
  return date && date.getTime() > now() ? new Date(now()) : date;
}
