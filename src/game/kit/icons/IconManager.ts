import type { Texture } from 'pixi.js';
import { Registry } from '#core/collections/Registry';
import { bundles } from '#engine/assets/bundles';

/** The type and name of anything that has an icon, such as a reward, a price or an offer. */
export interface IconRequest {
  readonly type: string;
  readonly name: string;
}

/** Finds a picture by its name. Returns `null` if there is none. */
export interface SpriteFrameSource {
  create(name: string): Texture | null;
}

/** Finds pictures in one folder of an open bundle. */
export class SpriteFrameBuilder implements SpriteFrameSource {
  constructor(private readonly options: { readonly bundle: string; readonly basePath: string }) {}

  create(name: string): Texture | null {
    const { bundle: bundleName, basePath } = this.options;
    const bundle = bundles.get(bundleName);
    if (!bundle) throw new Error(`Not found bundle ${bundleName}`);
    return bundle.get(`${basePath}/${name}`, 'texture');
  }
}

/**
 * Replaces the names of some pictures, and passes them on to another source.
 * @waiting for a reward that is shown by another picture than its own
 */
export class MapProxySpriteFrameBuilder implements SpriteFrameSource {
  constructor(
    private readonly source: SpriteFrameSource,
    private readonly names: Readonly<Partial<Record<string, string>>>,
  ) {}

  create(name: string): Texture | null {
    return this.source.create(this.names[name] || name);
  }
}

/** Finds the icons for windows and cards, by type and name. */
export class IconManager {
  readonly #sources: Registry<SpriteFrameSource>;

  constructor(sources: Readonly<Record<string, SpriteFrameSource>>) {
    this.#sources = new Registry(Object.entries(sources));
  }

  create({ type, name }: IconRequest): Texture | null {
    return this.#sources.get(type)?.create(name) ?? null;
  }
}
