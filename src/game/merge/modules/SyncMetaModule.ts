import { MetaModule } from '#framework/meta-game/MetaModule';

/** A module that is saved only when `sync` is called, and only if it has changed since the last time. */
export abstract class SyncMetaModule extends MetaModule {
  #hasChanged = false;

  isSynced(): boolean {
    return !this.#hasChanged;
  }

  /** With `force`, the module is saved even if it has not changed. */
  sync(force = false): void {
    if (!this.#hasChanged && !force) return;
    this.#hasChanged = false;
    this.emitChange();
  }

  protected needSync(): void {
    this.#hasChanged = true;
  }
}
