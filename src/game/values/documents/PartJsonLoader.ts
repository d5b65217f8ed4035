import type { IGetter } from '#core/getters/IGetter';
import { AssetError } from '#engine/assets/AssetError';
import { inBackground } from '#framework/inBackground';
import { type DocumentLoader, type JsonLoaderOptions, nullWithWarning, readJson } from './JsonLoader';

export interface PartJsonLoaderOptions<T> extends JsonLoaderOptions<T> {
  /** If this getter returns a list, it is used instead of the files. */
  readonly configGetter?: IGetter<unknown>;
  /** The number of following parts that are loaded in advance. */
  readonly preload?: number;
}

/** Loads a document that consists of numbered parts, and keeps them. */
export class PartJsonLoader<T> implements DocumentLoader<T> {
  readonly #parts = new Map<number | undefined, { readonly document: T }>();

  constructor(private readonly options: PartJsonLoaderOptions<T>) {}

  async load(part?: number): Promise<T> {
    const known = this.#parts.get(part);
    if (known) return known.document;
    let mayComeLater = false;
    const read = await this.#read(part).catch((error: unknown) => {
      mayComeLater = error instanceof AssetError && error.kind === 'failed';
      return nullWithWarning(error);
    });
    const document = this.options.parser(read, part);
    if (!mayComeLater) this.#parts.set(part, { document });
    return document;
  }

  /** Returns the part if it is loaded already; otherwise starts loading it and returns `null`. */
  get(part?: number): T | null {
    const known = this.#parts.get(part);
    const { preload = 0 } = this.options;
    if (part === undefined) {
      if (!known) inBackground(this.load());
      return known?.document ?? null;
    }
    for (let next = known ? 1 : 0; next <= preload; next++) inBackground(this.load(part + next));
    return known?.document ?? null;
  }

  async #read(part: number | undefined): Promise<unknown> {
    const { bundle, path, template, configGetter } = this.options;
    const list = configGetter?.get();
    if (Array.isArray(list)) return part === undefined ? list : (list[part] as unknown);
    return readJson(bundle, template === undefined ? path : path.replace(template, String(part ?? '')));
  }
}
