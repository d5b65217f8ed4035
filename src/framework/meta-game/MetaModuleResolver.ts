import type { IGetter } from '#core/getters/IGetter';
import type { MetaGameManager } from './MetaGameManager';
import type { MetaModules, ModuleKey } from './MetaModules';

export interface MetaModuleResolverOptions<Key extends ModuleKey> {
  readonly metaGameManager: MetaGameManager;
  readonly metaModuleKey: Key;
  /** Without a key, the current game is used. */
  readonly metaGameKey?: string;
}

/** Looks up a module at every call, for objects that are created before the games. */
export class MetaModuleResolver<Key extends ModuleKey> implements IGetter<MetaModules[Key] | null> {
  readonly #options: MetaModuleResolverOptions<Key>;

  constructor(options: MetaModuleResolverOptions<Key>) {
    this.#options = options;
  }

  get metaModuleKey(): Key {
    return this.#options.metaModuleKey;
  }

  get metaGameKey(): string | null {
    const { metaGameKey, metaGameManager } = this.#options;
    return metaGameKey ?? metaGameManager.getCurrentMetaGame()?.key ?? null;
  }

  get(): MetaModules[Key] | null {
    const { metaGameManager, metaModuleKey, metaGameKey } = this.#options;
    const metaGame = metaGameKey
      ? metaGameManager.getMetaGame(metaGameKey)
      : metaGameManager.getCurrentMetaGame();
    if (!metaGame && metaGameKey) throw new Error(`MetaGame with key ${metaGameKey} is not resolved`);
    return metaGame?.getModule(metaModuleKey) ?? null;
  }
}
