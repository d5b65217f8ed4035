/** The version of a player's progress. The later one has the later session or, in the same session, the later write. */
export type Version = readonly [session: number, write: number];

/** An invalid version counts as the oldest one. */
export function readVersion(value: unknown): Version {
  const [session, write] = Array.isArray(value) ? (value as unknown[]) : [];
  return typeof session === 'number' && typeof write === 'number' ? [session, write] : [0, 0];
}

export function isLater(version: Version, other: Version): boolean {
  return version[0] === other[0] ? version[1] > other[1] : version[0] > other[0];
}
