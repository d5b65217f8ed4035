export type Progress = (completed: number, total: number) => void;

/** The part of the bundles that prefabs and scenes use. */
export interface BundleSource {
  open(name: string): Promise<{
    loadDir(path: string, onProgress?: Progress): Promise<unknown>;
    prepare(path: string): Promise<unknown>;
  }>;
  get(name: string): object | null;
}

let source: BundleSource | null = null;

/** Called once, by the module of the bundles. */
export function connectBundles(bundles: BundleSource): void {
  source = bundles;
}

/** The bundles for prefabs and scenes, which cannot import them directly: bundles import the prefabs. */
export const bundles: BundleSource = {
  async open(name) {
    if (!source) throw new Error(`No bundles are connected to open: ${name}`);
    return source.open(name);
  },
  get: (name) => source?.get(name) ?? null,
};
