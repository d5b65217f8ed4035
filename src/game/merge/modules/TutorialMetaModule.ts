import type { TutorialOptions } from '#board/components/TutorialComponent';
import { deepEqual } from '#core/data/deepEqual';
import { isRecord } from '#core/data/records';
import type { StoredTutorials } from '../sync/progressSyncHandlers';
import type { CompletedTutorials } from '../tutorial/AppTutorialRegistry';
import { SyncMetaModule } from './SyncMetaModule';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    tutorials: TutorialMetaModule;
  }
}

/** The player's progress in the tutorials of the board. */
export class TutorialMetaModule extends SyncMetaModule implements StoredTutorials, CompletedTutorials {
  #completed: readonly string[] = [];
  #current: TutorialOptions | null = null;

  override async init(saved?: unknown): Promise<void> {
    if (!isRecord(saved)) return this.needSync();
    const { completedTutorials, currentTutorial } = saved;
    if (Array.isArray(completedTutorials)) this.#completed = completedTutorials.map(String);
    if (isRecord(currentTutorial)) this.#current = currentTutorial;
  }

  override serialize() {
    return { completedTutorials: this.#completed, currentTutorial: this.#current ?? undefined };
  }

  hasCompleted(key: string): boolean {
    return this.#completed.includes(key);
  }

  addCompleted(key: string): void {
    if (this.hasCompleted(key)) return;
    this.#completed = [...this.#completed, key];
    this.needSync();
  }

  getTutorialState(): TutorialOptions | null {
    return this.#current;
  }

  setTutorialState(state: TutorialOptions): void {
    if (deepEqual(state, this.#current)) return;
    this.#current = state;
    this.needSync();
  }
}
