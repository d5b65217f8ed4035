import type { Asset } from './Asset';

interface AssetErrorOptions {
  kind: 'missing' | 'failed';
  /** Begins with the bundle's name. */
  path: string;
  /** The assets of the folder that could be loaded. */
  loaded?: Asset[];
  cause?: unknown;
}

/** An asset does not exist ("missing"), or its download or decoding failed ("failed"). */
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
