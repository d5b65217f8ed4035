export type Progress = (completed: number, total: number) => void;

/** What prefabs and scenes need of the bundles. */
export interface BundleSource {
  open(name: string): Promise<{ loadDir(path: string, onProgress?: Progress): Promise<unknown> }>;
  get(name: string): object | null;
}

let source: BundleSource | null = null;

/** Called once, by whoever holds the bundles. */
export function connectBundles(bundles: BundleSource): void {
  source = bundles;
}

/** The connected bundles; they know the prefabs, so prefabs cannot import them. */
export const bundles: BundleSource = {
  async open(name) {
    if (!source) throw new Error(`No bundles are connected to open: ${name}`);
    return source.open(name);
  },
  get: (name) => source?.get(name) ?? null,
};
