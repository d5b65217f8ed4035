import type { Asset } from '#engine/assets/Asset';
import { AssetError } from '#engine/assets/AssetError';
import { bundles } from '#engine/assets/bundles';
import { splitPath } from '#engine/assets/paths';
import { LoadTask } from './LoadTask';

export interface BundleLoadTaskOptions {
  /** Only what lies at the path itself, in place of all below it. */
  readonly asFile?: boolean;
  readonly isNeeded?: boolean;
}

/** Loads what lies at a path that begins with its bundle: "merge/images". A name without a path only opens it. */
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
