import { isRecord } from './json';
import { Refusal } from './Refusal';

/** Player's data with the time of its last change in milliseconds, 0 when it has never changed. */
export interface Stamped<T> {
  readonly data: T;
  readonly updatedAt: number;
}

/** The game writes ISO-8601 or a browser's local time text; an unreadable one counts as none. */
export function readStamp(text: unknown): number {
  return (typeof text === 'string' && Date.parse(text)) || 0;
}

/** The copy that a device sends when it starts; `null` when it has none yet. */
export function readOffer<T>(body: unknown, isData: (data: unknown) => data is T): Stamped<T> | null {
  if (!isRecord(body)) throw new Refusal(400, 'A record of data and updatedAt is expected');
  if (body.data == null) return null;
  if (!isData(body.data)) throw new Refusal(400, 'Data of another kind is expected');
  return { data: body.data, updatedAt: readStamp(body.updatedAt) };
}

/**
 * Devices stamp in whole seconds. When those are equal the device's copy wins: it also holds what never
 * travels on its own.
 */
export function isNewer(offered: Stamped<unknown>, kept: Stamped<unknown>): boolean {
  return Math.floor(offered.updatedAt / 1000) >= Math.floor(kept.updatedAt / 1000);
}

export function newer<T>(kept: Stamped<T>, offered: Stamped<T> | null): Stamped<T> {
  return offered && isNewer(offered, kept) ? offered : kept;
}
