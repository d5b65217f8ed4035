import type { Asset } from './Asset';

interface AssetErrorOptions {
  kind: 'missing' | 'failed';
  /** With the bundle in front. */
  path: string;
  /** The rest of a folder, which did load. */
  loaded?: Asset[];
  cause?: unknown;
}

/** An asset that is not there, or would not come. */
export class AssetError extends Error {
  readonly kind: 'missing' | 'failed';
  readonly path: string;
  readonly loaded: Asset[];

  constructor({ kind, path, loaded = [], cause }: AssetErrorOptions) {
    super(`Asset ${kind === 'missing' ? 'not found' : 'could not be loaded'}: ${path}`, { cause });
    this.name = 'AssetError';
    this.kind = kind;
    this.path = path;
    this.loaded = loaded;
  }
}
