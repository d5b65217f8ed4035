import { isRecord } from '#core/data/records';
import { MetaModule } from '#framework/meta-game/MetaModule';

export interface StoryTask {
  readonly id: number;
}

/** Stands in for the tasks of the house: whoever plays says which one there is. */
export class StoryMetaModule extends MetaModule {
  #task: StoryTask | null = null;

  get task(): StoryTask | null {
    return this.#task;
  }

  set task(task: StoryTask | null) {
    this.#task = task;
    this.emitChange();
  }

  override async init(saved?: unknown): Promise<void> {
    if (isRecord(saved)) this.#task = { id: Number(saved.id) };
  }

  override serialize(): StoryTask | null {
    return this.#task;
  }
}
