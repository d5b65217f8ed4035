const counts = new Map<string, number>();

/**
 * How often it has changed which entities with a component of this key stand where. What is found by searching
 * a grid for the key stays true until then, so searches can be kept instead of repeated by every system of a pass.
 */
export const changesOf = (key: string): number => counts.get(key) ?? 0;

export function noteChange(keys: Iterable<string>): void {
  for (const key of keys) counts.set(key, changesOf(key) + 1);
}
