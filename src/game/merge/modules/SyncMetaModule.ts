import { MetaModule } from '#framework/meta-game/MetaModule';

/** A module that is saved when `sync` says so, and only if it has changed since the last time. */
export abstract class SyncMetaModule extends MetaModule {
  #hasChanged = false;

  isSynced(): boolean {
    return !this.#hasChanged;
  }

  /** `force` saves it all the same. */
  sync(force = false): void {
    if (!this.#hasChanged && !force) return;
    this.#hasChanged = false;
    this.emitChange();
  }

  protected needSync(): void {
    this.#hasChanged = true;
  }
}
