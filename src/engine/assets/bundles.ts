import { connectBundles } from '../scenes/bundlePort';
import { prefabs } from '../scenes/prefabs';
import type { Asset, AssetKind, AssetKinds } from './Asset';
import { AssetError } from './AssetError';
import { Bundle, type Files } from './Bundle';
import { downloadJson } from './download';
import { splitPath } from './paths';
import type { PicturePath } from './PicturePaths';
import { Shared } from './Shared';

type Manifest = Readonly<Record<string, Files>>;

/** All bundles. A browser cannot list folders, so one manifest file lists all assets. */
class Bundles {
  readonly #manifest = new Shared<Manifest>();
  readonly #opened = new Map<string, Bundle>();

  /** Reads which assets the bundle has, without loading them. */
  async open(name: string): Promise<Bundle> {
    const known = this.#opened.get(name);
    if (known) return known;
    const manifest = await this.#loadManifest(name);
    const files = manifest[name];
    const isBuilt = [...prefabs.keys()].some((path) => path.startsWith(`${name}/`));
    if (!files && !isBuilt) throw new AssetError({ kind: 'missing', path: name });

    // Another call may have opened it while this one waited for the manifest.
    const bundle =
      this.#opened.get(name) ?? new Bundle({ name, files: files ?? {}, open: (other) => this.open(other) });
    this.#opened.set(name, bundle);
    return bundle;
  }

  /** The bundle if it is open. */
  get(name: string): Bundle | null {
    return this.#opened.get(name) ?? null;
  }

  async #loadManifest(wanted: string): Promise<Manifest> {
    try {
      return await this.#manifest.get('', () => downloadJson('manifest.json') as Promise<Manifest>);
    } catch (cause) {
      throw new AssetError({ kind: 'failed', path: wanted, cause });
    }
  }
}

export const bundles = new Bundles();
connectBundles(bundles);

/** Like `asset`, for a path that is put together at run time and that the compiler does not know. */
export function assetAt<K extends AssetKind>(path: string, kind: K): AssetKinds[K];
export function assetAt(path: string, kind?: AssetKind): Asset;
export function assetAt(path: string, kind?: AssetKind): Asset {
  const [name, rest] = splitPath(path);
  const bundle = bundles.get(name);
  if (!bundle) throw new Error(`Bundle "${name}" not found`);
  const found = bundle.get(rest, kind);
  if (!found) throw new Error(`Resource "${rest}" in bundle "${name}" not found`);
  return found;
}

/** The loaded asset at a path whose first segment is its bundle: "merge/images/board/web". */
export const asset: <K extends AssetKind>(
  path: K extends 'texture' ? PicturePath : string,
  kind: K,
) => AssetKinds[K] = assetAt;
