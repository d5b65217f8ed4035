const counts = new Map<string, number>();

/**
 * Counts the changes to where entities with a component of this key are. As long as the count is the same, the
 * result of an earlier search for the key is still right, and `Grid.placed` need not repeat it.
 */
export const changesOf = (key: string): number => counts.get(key) ?? 0;

export function noteChange(keys: Iterable<string>): void {
  for (const key of keys) counts.set(key, changesOf(key) + 1);
}
