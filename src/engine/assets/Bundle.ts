import type { Texture } from 'pixi.js';
import type { Progress } from '../scenes/bundlePort';
import { prefabs } from '../scenes/prefabs';
import type { Asset, AssetKind, AssetKinds } from './Asset';
import { AssetError } from './AssetError';
import { splitPath } from './paths';
import { type FileKind, readers } from './readers';
import { Shared } from './Shared';
import { whenSeen } from './sheets';

/** Path -> kind -> file, sorted by path, as the asset build writes it into the manifest. */
export type Files = Readonly<Record<string, Readonly<Partial<Record<FileKind, string>>>>>;

interface Entry {
  path: string;
  kind: AssetKind;
}

/** A call that loads assets, with everything that it loads on the way. */
interface Call {
  /** Prefabs that are being loaded, since two prefabs may use each other. */
  readonly prefabs: Set<string>;
  /** Whether it also waits for the pictures. */
  readonly isWhole: boolean;
}

const whole = (): Call => ({ prefabs: new Set(), isWhole: true });

interface BundleOptions {
  name: string;
  files: Files;
  open: (name: string) => Promise<Bundle>;
}

/** Assets under one name: files, and the prefabs that the code defines for it. Loaded assets are never unloaded. */
export class Bundle {
  readonly name: string;
  readonly #files: Files;
  readonly #open: (name: string) => Promise<Bundle>;
  readonly #loading = new Shared<Asset>();
  readonly #loaded = new Map<string, Asset>();

  constructor({ name, files, open }: BundleOptions) {
    this.name = name;
    this.#files = files;
    this.#open = open;
  }

  /** Loads one asset. Without a kind, the first one at the path is taken. */
  load<K extends AssetKind>(path: string, kind: K, onProgress?: Progress): Promise<AssetKinds[K]>;
  load(path: string, kind?: AssetKind, onProgress?: Progress): Promise<Asset>;
  async load(path: string, kind?: AssetKind, onProgress?: Progress): Promise<Asset> {
    const entry = this.#at(path).find((found) => !kind || found.kind === kind);
    if (!entry) throw new AssetError({ kind: 'missing', path: `${this.name}/${path}` });
    const asset = await this.#load(entry, whole());
    onProgress?.(1, 1);
    return asset;
  }

  /** Loads the asset at a path and all below it. If some fail, it rejects with an `AssetError` that has the others. */
  async loadDir(path: string, onProgress?: Progress): Promise<Asset[]> {
    return this.#loadAll(this.#below(path), whole(), onProgress);
  }

  /** Like `loadDir`, but does not wait for pictures. They have their size at once, and appear when they are loaded. */
  async prepare(path: string): Promise<Asset[]> {
    return this.#loadAll(this.#below(path), { prefabs: new Set(), isWhole: false });
  }

  /** The asset if it is loaded, else null. */
  get<K extends AssetKind>(path: string, kind: K): AssetKinds[K] | null;
  get(path: string, kind?: AssetKind): Asset | null;
  get(path: string, kind?: AssetKind): Asset | null {
    return this.#present(this.#at(path), kind)[0] ?? null;
  }

  /** The loaded assets of a directory, sorted by path. */
  list<K extends AssetKind>(directory: string, kind: K): AssetKinds[K][];
  list(directory: string, kind?: AssetKind): Asset[];
  list(directory: string, kind?: AssetKind): Asset[] {
    return this.#present(this.#below(directory), kind);
  }

  #present(entries: Entry[], wanted?: AssetKind): Asset[] {
    return entries.flatMap(({ path, kind }) => {
      if (wanted && kind !== wanted) return [];
      const asset = kind === 'prefab' ? this.#prefab(path) : this.#loaded.get(`${kind} ${path}`);
      return asset ? [asset] : [];
    });
  }

  #prefab = (path: string) => prefabs.get(`${this.name}/${path}`);

  #at(path: string): Entry[] {
    const kinds = Object.keys(this.#files[path] ?? {}) as AssetKind[];
    if (this.#prefab(path)) kinds.push('prefab');
    return kinds.map((kind) => ({ path, kind }));
  }

  #below(directory: string): Entry[] {
    const start = `${this.name}/`;
    const built = [...prefabs.keys()]
      .filter((path) => path.startsWith(start))
      .map((path) => path.slice(start.length));
    const within = (path: string) => !directory || path === directory || path.startsWith(`${directory}/`);
    return [...new Set([...Object.keys(this.#files), ...built])]
      .filter(within)
      .sort()
      .flatMap((path) => this.#at(path));
  }

  async #loadAll(entries: Entry[], call: Call, onProgress?: Progress): Promise<Asset[]> {
    let completed = 0;
    const results = await Promise.allSettled(
      entries.map((entry) =>
        this.#load(entry, call).finally(() => onProgress?.(++completed, entries.length)),
      ),
    );
    const loaded = results.flatMap((result) => (result.status === 'fulfilled' ? [result.value] : []));
    const failure = results.find((result) => result.status === 'rejected');
    if (!failure) return loaded;
    const { kind, path, cause } = failure.reason as AssetError;
    throw new AssetError({ kind, path, cause, loaded });
  }

  async #load({ path, kind }: Entry, call: Call): Promise<Asset> {
    const prefab = kind === 'prefab' && this.#prefab(path);
    if (prefab) {
      const isNew = !call.prefabs.has(prefab.path);
      call.prefabs.add(prefab.path);
      if (isNew) await this.#loadUses(prefab.uses, call);
      return prefab;
    }
    try {
      const asset = await this.#loading.get(`${kind} ${path}`, () => this.#read(path, kind as FileKind));
      if (call.isWhole) await whenSeen(asset);
      return asset;
    } catch (cause) {
      throw new AssetError({ kind: 'failed', path: `${this.name}/${path}`, cause });
    }
  }

  async #loadUses(uses: readonly string[], call: Call): Promise<void> {
    await Promise.all(
      uses.map(async (use) => {
        const [name, path] = splitPath(use);
        const bundle = await this.#open(name);
        const entries = bundle.#below(path);
        if (!entries.length) throw new AssetError({ kind: 'missing', path: use });
        await bundle.#loadAll(entries, call);
      }),
    );
  }

  async #read(path: string, kind: FileKind): Promise<Asset> {
    const pictures = async (): Promise<Texture[]> => {
      const entries = this.#below(path).filter((entry) => entry.kind === 'texture' && entry.path !== path);
      await Promise.all(entries.map((entry) => this.prepare(entry.path)));
      return entries.flatMap((entry) => this.get(entry.path, 'texture') ?? []);
    };
    const asset = await readers[kind]({ file: this.#files[path]?.[kind] ?? '', path, pictures });
    this.#loaded.set(`${kind} ${path}`, asset);
    return asset;
  }
}
