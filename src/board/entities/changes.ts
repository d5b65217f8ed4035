const counts = new Map<string, number>();

/**
 * Counts how often entities with this component have been placed or removed, or have got or lost it. While the count
 * stays the same, `Grid.placed` need not search again.
 */
export const changesOf = (key: string): number => counts.get(key) ?? 0;

export function noteChange(keys: Iterable<string>): void {
  for (const key of keys) counts.set(key, changesOf(key) + 1);
}
