import type { Asset } from '#engine/assets/Asset';
import { AssetError } from '#engine/assets/AssetError';
import { bundles } from '#engine/assets/bundles';
import { splitPath } from '#engine/assets/paths';
import { LoadTask } from './LoadTask';

export interface BundleLoadTaskOptions {
  /** Loads the asset at the path, not the folder of that name. */
  readonly asFile?: boolean;
  readonly isNeeded?: boolean;
}

/**
 * Loads a folder, or an asset, by a path that begins with the bundle: "merge/images". A bundle's name alone
 * only opens the bundle.
 */
export class BundleLoadTask extends LoadTask<Asset[]> {
  readonly #source: string;
  readonly #asFile: boolean;

  constructor(source: string, { asFile = false, isNeeded = false }: BundleLoadTaskOptions = {}) {
    super();
    this.isNeeded = isNeeded;
    this.#source = source;
    this.#asFile = asFile;
  }

  override get description(): string {
    return `[bundle] ${this.#source}`;
  }

  override load(): Promise<Asset[]> {
    return this.processLoading(this.#fetch(), (error) => {
      if (this.total === 0) this.processProgress(1, 1);
      return error instanceof AssetError ? error.loaded : [];
    });
  }

  async #fetch(): Promise<Asset[]> {
    const [name, path] = splitPath(this.#source);
    const report = (completed: number, total: number) => this.processProgress(completed, total);
    const bundle = await bundles.open(name);
    if (path)
      return this.#asFile ? [await bundle.load(path, undefined, report)] : bundle.loadDir(path, report);
    report(1, 1);
    return [];
  }
}
