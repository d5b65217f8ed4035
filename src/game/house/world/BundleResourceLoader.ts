import type { Texture } from 'pixi.js';
import type { JsonAsset } from '#engine/assets/Asset';
import { bundles } from '#engine/assets/bundles';

/** Loads by their paths what one bundle holds. What is loaded already comes from memory. */
export class BundleResourceLoader {
  constructor(private readonly bundleName: string) {}

  /** The form of a document is known to who asks for it. */
  async loadDocument<T>(path: string): Promise<T> {
    const bundle = await bundles.open(this.bundleName);
    const { json }: JsonAsset = await bundle.load(path, 'json');
    return json as T;
  }

  /** The picture shows itself when it has come. */
  async loadTexture(path: string): Promise<Texture> {
    const bundle = await bundles.open(this.bundleName);
    await bundle.prepare(path);
    const texture = bundle.get(path, 'texture');
    if (!texture) throw new Error(`Not found picture: ${this.bundleName}/${path}`);
    return texture;
  }
}

/** Where the documents and pictures of a map come from. */
export type MapLoader = Pick<BundleResourceLoader, 'loadDocument' | 'loadTexture'>;
