/** Finds the assets that a loaded value needs. */
export interface ResourceExtractor {
  /** Paths that begin with their bundle. */
  extract(value: unknown): string[];
}

/**
 * Finds the prefabs that a tree of records names in its `prefab` fields.
 * @waiting for scenarios that come as files, with the prefabs that their steps name
 */
export class PrefabResourceExtractor implements ResourceExtractor {
  extract(value: unknown): string[] {
    const found = new Set<string>();
    const visit = (part: unknown): void => {
      if (typeof part !== 'object' || part === null) return;
      if ('prefab' in part && typeof part.prefab === 'string' && part.prefab) found.add(part.prefab);
      for (const inner of Object.values(part)) visit(inner);
    };
    visit(value);
    return [...found];
  }
}
