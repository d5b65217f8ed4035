import { bundles } from '#engine/assets/bundles';
import type { JsonAsset } from '#engine/assets/Asset';
import type { Texture } from 'pixi.js';

/** Loads by their paths what one bundle holds. What is loaded already comes from memory. */
export class BundleResourceLoader {
  constructor(private readonly bundleName: string) {}

  /** The form of a document is known to who asks for it. */
  async loadDocument<T>(path: string): Promise<T> {
    const bundle = await bundles.open(this.bundleName);
    const { json }: JsonAsset = await bundle.load(path, 'json');
    return json as T;
  }

  async loadTexture(path: string): Promise<Texture> {
    const bundle = await bundles.open(this.bundleName);
    return bundle.load(path, 'texture');
  }
}

/** Where the documents and pictures of a map come from. */
export type MapLoader = Pick<BundleResourceLoader, 'loadDocument' | 'loadTexture'>;
