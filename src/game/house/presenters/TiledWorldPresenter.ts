import type { Presenter } from '#framework/presenters/Presenter';
import type { MapState } from '../modules/MapMetaModule';
import { TaskMetaModule } from '../modules/TaskMetaModule';
import type { TiledMapManager } from '../states/TiledMapManager';
import type { TiledWorld } from '../world/TiledWorld';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    TiledWorld: TiledWorldPresenter;
  }
}

export interface TiledWorldPresenterOptions {
  readonly world: Pick<TiledWorld, 'load' | 'update'>;
  readonly mapManager: Pick<TiledMapManager, 'load'>;
  readonly getMapState: () => MapState;
  /** The emitter of the module "tasks": each finished task opens others. */
  readonly events: TaskMetaModule['events'];
}

/** Builds the map, and what every finished task makes necessary. */
export class TiledWorldPresenter implements Presenter {
  /** Whether the last update failed to load something. */
  #isIncomplete = false;

  constructor(private readonly options: TiledWorldPresenterOptions) {}

  async init(): Promise<void> {
    const { world, events } = this.options;
    await world.load();
    events.on(TaskMetaModule.EVENT_COMPLETE_TASK, this.update, this);
  }

  release(): void {
    this.options.events.remove(TaskMetaModule.EVENT_COMPLETE_TASK, this.update, this);
  }

  /** The task is paid for: when the network fails, the rest of it goes on, and the next update makes up for this one. */
  async update(): Promise<void> {
    const { world, mapManager, getMapState } = this.options;
    try {
      await world.update();
    } catch (error) {
      this.#isIncomplete = true;
      return console.warn('The map could not be completed:', error);
    }
    if (this.#isIncomplete) mapManager.load(getMapState());
    this.#isIncomplete = false;
  }
}
