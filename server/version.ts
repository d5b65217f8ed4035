/** Which of two copies of a player's progress is the later one: that of the later session, and in it of the later write. */
export type Version = readonly [session: number, write: number];

/** What cannot be read counts as older than anything. */
export function readVersion(value: unknown): Version {
  const [session, write] = Array.isArray(value) ? (value as unknown[]) : [];
  return typeof session === 'number' && typeof write === 'number' ? [session, write] : [0, 0];
}

export function isLater(version: Version, other: Version): boolean {
  return version[0] === other[0] ? version[1] > other[1] : version[0] > other[0];
}
