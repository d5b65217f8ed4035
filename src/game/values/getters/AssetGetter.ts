import type { IGetter, IPromiseGetter } from '#core/getters/IGetter';
import type { AssetKind, AssetKinds } from '#engine/assets/Asset';
import { bundles } from '#engine/assets/bundles';

export interface AssetGetterOptions<Type extends AssetKind> {
  readonly bundle: string;
  readonly path: string | IGetter<string | null | Promise<string | null>>;
  readonly asset: Type;
  /** Whether the getter returns `null` instead of an error. */
  readonly silent?: boolean;
}

/** Loads an asset when it is needed. */
export class AssetGetter<Type extends AssetKind> implements IPromiseGetter<AssetKinds[Type] | null> {
  constructor(private readonly options: AssetGetterOptions<Type>) {}

  async get(): Promise<AssetKinds[Type] | null> {
    const { bundle, path, asset, silent = false } = this.options;
    const place = typeof path === 'string' ? path : String(await path.get());
    try {
      return await (await bundles.open(bundle)).load(place, asset);
    } catch (error) {
      if (silent) return null;
      throw error;
    }
  }
}
