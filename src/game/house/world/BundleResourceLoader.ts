import type { Texture } from 'pixi.js';
import type { JsonAsset } from '#engine/assets/Asset';
import { bundles } from '#engine/assets/bundles';

/** Loads files of one bundle by their paths. Files that are loaded already come from memory. */
export class BundleResourceLoader {
  constructor(private readonly bundleName: string) {}

  /** The caller knows the type of the document. */
  async loadDocument<T>(path: string): Promise<T> {
    const bundle = await bundles.open(this.bundleName);
    const { json }: JsonAsset = await bundle.load(path, 'json');
    return json as T;
  }

  /** Returns the texture at once. Its picture appears when it is loaded. */
  async loadTexture(path: string): Promise<Texture> {
    const bundle = await bundles.open(this.bundleName);
    await bundle.prepare(path);
    const texture = bundle.get(path, 'texture');
    if (!texture) throw new Error(`Not found picture: ${this.bundleName}/${path}`);
    return texture;
  }
}

/** Loads the documents and pictures of a map. */
export type MapLoader = Pick<BundleResourceLoader, 'loadDocument' | 'loadTexture'>;
