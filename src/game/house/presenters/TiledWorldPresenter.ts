import type { Presenter } from '#framework/presenters/Presenter';
import { TaskMetaModule } from '../modules/TaskMetaModule';
import type { TiledWorld } from '../world/TiledWorld';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    TiledWorld: TiledWorldPresenter;
  }
}

export interface TiledWorldPresenterOptions {
  readonly world: Pick<TiledWorld, 'load' | 'update' | 'release'>;
  /** The emitter of the module "tasks". */
  readonly events: TaskMetaModule['events'];
  /** Called when new parts of the map may have been added. This can be long after the task that needed them. */
  readonly onUpdate: () => void;
}

/** Builds the map, and adds the parts that are needed for new tasks. */
export class TiledWorldPresenter implements Presenter {
  constructor(private readonly options: TiledWorldPresenterOptions) {}

  async init(): Promise<void> {
    const { world, events } = this.options;
    // On a slow network, tasks can come while the map is still being loaded.
    events.on(TaskMetaModule.EVENT_COMPLETE_TASK, this.update, this);
    events.on(TaskMetaModule.EVENT_OPEN_TASKS, this.update, this);
    await world.load();
  }

  release(): void {
    const { world, events } = this.options;
    world.release();
    events.remove(TaskMetaModule.EVENT_COMPLETE_TASK, this.update, this);
    events.remove(TaskMetaModule.EVENT_OPEN_TASKS, this.update, this);
  }

  /** Only logs an error, since the player has already paid for the task that needs the new parts. */
  async update(): Promise<void> {
    try {
      if (await this.options.world.update()) this.options.onUpdate();
    } catch (error) {
      console.warn('The map could not be completed:', error);
    }
  }
}
