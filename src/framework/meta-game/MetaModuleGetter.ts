import type { IGetter } from '#core/getters/IGetter';
import type { MetaGameManager } from './MetaGameManager';
import type { MetaModules, ModuleKey } from './MetaModules';

/** A module of the game that is current when it is asked for, or always of the same game. */
export class MetaModuleGetter<Key extends ModuleKey> implements IGetter<MetaModules[Key]> {
  constructor(
    private readonly metaGameManager: MetaGameManager,
    private readonly key: Key,
    private readonly metaGameKey?: string,
  ) {}

  get(): MetaModules[Key] {
    const metaGame = this.metaGameKey
      ? this.metaGameManager.getMetaGame(this.metaGameKey)
      : this.metaGameManager.getCurrentMetaGame();
    if (!metaGame) throw new Error(`No meta game for the module ${this.key}`);
    return metaGame.getModule(this.key);
  }
}
