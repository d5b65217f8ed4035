import { TaskComponent } from '#board/components/TaskComponent';
import { isRecord } from '#core/data/records';
import type { Asset } from '#engine/assets/Asset';
import { LoadTask } from '#framework/loading/LoadTask';
import { MetaModule } from '#framework/meta-game/MetaModule';
import type { Deliveries, DeliveryRecord } from '../deliveries/EntityTaskRegistry';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    deliveryTasks: EntityTaskMetaModule;
  }
}

export interface EntityTaskMetaModuleOptions {
  /** Returns a configuration document. If that is a list, it replaces the file with the deliveries. */
  readonly getDocument: () => unknown;
  readonly createLoadTask: () => LoadTask<readonly Asset[]>;
}

type Latest = ReturnType<Deliveries['serialize']>;

/** The deliveries of the game, and the latest that the player was given. */
export class EntityTaskMetaModule extends MetaModule implements Deliveries {
  readonly #options: EntityTaskMetaModuleOptions | undefined;
  readonly #tasks = new Map<string, DeliveryRecord>();
  #latest: Latest = { type: TaskComponent.DEFAULT_TYPE, taskId: 0 };

  /** Without options, the deliveries must be set with `setTasks`. */
  constructor(options?: EntityTaskMetaModuleOptions) {
    super();
    this.#options = options;
  }

  override async init(saved?: unknown): Promise<void> {
    this.setData(isRecord(saved) ? saved : {});
  }

  override serialize(): Latest {
    return this.#latest;
  }

  setData({ type, taskId }: { type?: unknown; taskId?: unknown }): void {
    this.#latest = {
      type: typeof type === 'string' ? type : TaskComponent.DEFAULT_TYPE,
      taskId: Number(taskId) || 0,
    };
    this.emitChange();
  }

  getTask(type: string, id: string | number): DeliveryRecord | null {
    return this.#tasks.get(keyOf(type, id)) ?? null;
  }

  setTasks(records: readonly DeliveryRecord[]): void {
    this.#tasks.clear();
    for (const record of records) this.#tasks.set(keyOf(record.type, record.id), record);
  }

  override async getDataToLoad(): Promise<readonly LoadTask[]> {
    if (!this.#options || this.#tasks.size > 0) return [];
    const document = this.#options.getDocument();
    if (Array.isArray(document)) {
      this.setTasks(document as DeliveryRecord[]);
      return [];
    }
    const file = this.#options.createLoadTask();
    file.on(LoadTask.EVENT_SUBTASKS_REQUEST, (_: unknown, [asset]: readonly Asset[]) => {
      if (asset && 'json' in asset) this.setTasks(asset.json as DeliveryRecord[]);
      return [];
    });
    return [file];
  }
}

const keyOf = (type: string = TaskComponent.DEFAULT_TYPE, id: string | number = ''): string =>
  `${type}:${id}`;
